namespace Lampway;

/// <summary>A bar that fills up with charges.</summary>
public class StackBar : Component
{
    public Image stackBarImage = null!;
    public Color normalColor = Color.White;

    /// <summary>The seconds in which it follows a new charge.</summary>
    public float fillTime = 0.2f;

    float _stack, _maxStack;
    bool _isCanStack;

    /// <summary>By what is seen: the last charge counts once the bar has got there.</summary>
    [Kept] public bool IsFullStack => stackBarImage.fill >= 1;

    float Fill => _maxStack > 0 ? Math.Min(_stack / _maxStack, 1) : 0;

    public override void Activated() => SetStack(_stack);

    public void SetCanStack(bool isCan) => _isCanStack = isCan;

    /// <summary>With 0 there is nothing to save up, and it isn't seen.</summary>
    public void SetMaxStack(float stack)
    {
        _maxStack = stack;
        Node.Active = stack > 0;
    }

    public void SetStack(float stack)
    {
        _stack = Math.Max(stack, 0);
        World.Tweens.Stop(stackBarImage);
        stackBarImage.fill = Fill;
        stackBarImage.color = normalColor;
    }

    public void IncrementStack(float offset)
    {
        if (!_isCanStack)
            return;

        _stack += offset;
        stackBarImage.FillTo(Fill, fillTime);
    }
}
