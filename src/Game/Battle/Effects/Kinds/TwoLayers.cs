namespace Lampway;

// Effects with one part in front of the unit and one behind it.

[Kept]
public class ExplodeEffect : BaseEffect
{
    public Node aboveTf = null!, underTf = null!;
}

/// <summary>Has one part on the ground and one at the body, which are far apart for flying units.</summary>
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

/// <summary>A soldier's thrust. Mirrored the other way round, like soldiers themselves.</summary>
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

/// <summary>A status with an opening, followed by a loop.</summary>
public class AboutUnderDynamicEffect : DynamicEffect
{
    const float OpeningSeconds = 1;

    public Node aboutGo = null!, underGo = null!;

    Action Loop => field ??= EnableLoop;

    /// <summary>Shows the loop at once. <see cref="SetEffectSize"/> starts with the opening instead.</summary>
    public override void PoolReset()
    {
        base.PoolReset();
        EnableLoop();
    }

    /// <summary>Starts with the opening instead of the loop.</summary>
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
