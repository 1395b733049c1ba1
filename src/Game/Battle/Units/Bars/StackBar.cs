namespace Lampway;

/// <summary>A bar that fills up with charges.</summary>
public class StackBar : Component
{
    public Image stackBarImage = null!;
    public Color normalColor = Color.White;

    /// <summary>How long the bar takes to show a new charge, in seconds.</summary>
    public float fillTime = 0.2f;

    float _stack, _maxStack;
    bool _isCanStack;

    /// <summary>True if the bar looks full, which is shortly after the last charge was added.</summary>
    [Kept] public bool IsFullStack => stackBarImage.fill >= 1;

    float Fill => _maxStack > 0 ? Math.Min(_stack / _maxStack, 1) : 0;

    public override void Activated() => SetStack(_stack);

    public void SetCanStack(bool isCan) => _isCanStack = isCan;

    /// <summary>Sets how many charges fill the bar. With 0, the bar is hidden.</summary>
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
