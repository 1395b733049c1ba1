namespace Lampway;

/// <summary>A bar that shows a number for a hero's skill, such as the hits or kills that it has counted.</summary>
public class StackBar : Component
{
    public Image stackBarImage = null!;
    public Color normalColor = Color.White;

    /// <summary>How many seconds the hero's bar takes to show a change by <see cref="IncrementStack"/>.</summary>
    public float fillTime = 0.2f;

    float _stack, _maxStack;
    bool _isCanStack;

    /// <summary>True if the bar looks full. Not used.</summary>
    [Kept] public bool IsFullStack => stackBarImage.fill >= 1;

    float Fill => _maxStack > 0 ? Math.Min(_stack / _maxStack, 1) : 0;

    public override void Activated() => SetStack(_stack);

    public void SetCanStack(bool isCan) => _isCanStack = isCan;

    /// <summary>Sets the number at which the bar is full. With 0, the bar is hidden.</summary>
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
