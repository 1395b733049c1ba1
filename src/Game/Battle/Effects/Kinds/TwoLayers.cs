namespace Lampway;

// Effects with one part in front of the units and one behind them.

[Kept]
public class ExplodeEffect : BaseEffect
{
    public Node aboveTf = null!, underTf = null!;
}

/// <summary>One part on the ground and one at the body, which for a flyer lie far apart.</summary>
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

/// <summary>A soldier's thrust. Soldiers are mirrored the other way round.</summary>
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

/// <summary>A status with an opening, and a loop that follows it.</summary>
public class AboutUnderDynamicEffect : DynamicEffect
{
    const float OpeningSeconds = 1;

    public Node aboutGo = null!, underGo = null!;

    Action Loop => field ??= EnableLoop;

    /// <summary>Unless its opening is asked for, it shows its loop at once.</summary>
    public override void PoolReset()
    {
        base.PoolReset();
        EnableLoop();
    }

    /// <summary>Begins with its opening.</summary>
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
