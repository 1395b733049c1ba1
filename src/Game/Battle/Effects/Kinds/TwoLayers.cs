namespace Lampway;

// Effects whose look has two parts.

[Kept]
public class ExplodeEffect : BaseEffect
{
    public Node aboveTf = null!, underTf = null!;
}

/// <summary>An explosion with one part on the ground and one at the unit, which are only apart if the unit flies.</summary>
public class MagicExplodeEffect : BaseEffect
{
    public Node positionGo = null!, bodyPositionGo = null!;

    [Kept]
    public void SetData(Vector3 position, Vector3 bodyPosition)
    {
        SetPosition(position);
        positionGo.WorldPosition = position;
        bodyPositionGo.WorldPosition = bodyPosition;
    }
}

public abstract class TwoSpritesEffect : BaseEffect
{
    public Sprite aboveSprite = null!, underSprite = null!;

    public override void SetDirection(bool isFlip)
    {
        base.SetDirection(isFlip);
        aboveSprite.flipX = underSprite.flipX = isFlip;
    }

    protected static void PutToSide(Node node, float side) => node.Position = node.Position with { X = float.CopySign(node.Position.X, side) };
}

[Kept]
public class AboutUnderEffect : TwoSpritesEffect
{
    public Node aboutGo = null!, underGo = null!;

    public void SetEffectSize(float aboutSize, float underSize)
    {
        aboutGo.Scale = new Vector2(aboutSize);
        underGo.Scale = new Vector2(underSize);
    }

    public override void SetDirection(bool isFlip)
    {
        base.SetDirection(isFlip);
        PutToSide(underGo, isFlip ? -1 : 1);
    }
}

/// <summary>A soldier's thrust, to the right or, if flipped, to the left.</summary>
[Kept]
public class DragoonSoldierSkillEffect : TwoSpritesEffect
{
    public void Init(bool direction)
    {
        Init();
        SetDirection(direction);
    }

    public override void SetDirection(bool isFlip)
    {
        base.SetDirection(isFlip);
        PutToSide(underSprite.Node, isFlip ? 1 : -1);
        underSprite.Node.Angle = float.CopySign(underSprite.Node.Angle, isFlip ? 1 : -1);
    }
}

/// <summary>An effect on a unit, seen as a loop. An opening can come before the loop.</summary>
public class AboutUnderDynamicEffect : DynamicEffect
{
    const float OpeningSeconds = 1;

    public Node aboutGo = null!, underGo = null!;

    Action Loop => field ??= EnableLoop;

    /// <summary>Lets the effect start with its loop, unless <see cref="SetEffectSize"/> is called afterwards.</summary>
    public override void PoolReset()
    {
        base.PoolReset();
        EnableLoop();
    }

    /// <summary>Shows the opening first, then the loop. Despite its name, sets no size.</summary>
    public void SetEffectSize()
    {
        aboutGo.Active = true;
        underGo.Active = false;
        After(OpeningSeconds, Loop);
    }

    public void EnableLoop()
    {
        aboutGo.Active = false;
        underGo.Active = true;
    }

    public override bool IsEffectBuff() => myType == EFFECT_TYPE.EFFECT_BUFF;
}
