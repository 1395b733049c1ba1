namespace Runtime;

/// <summary>Fades all below it as one, and lets taps reach it or not.</summary>
public class Group : Component
{
    public float alpha = 1;
    public bool takesTaps = true;
}
