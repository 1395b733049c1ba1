namespace Lampway;

/// <summary>A slightly tilted word, such as "Boom", that pops up above a unit or an explosion.</summary>
public class TextEffect : BaseEffect
{
    public enum TEXT_TYPE { EXPLODE, MAGIC, BOW, MELEE, CRIT, HEADSHOT, ATK_SPEED }

    const int MostDegrees = 20;

    public Text word = null!;

    /// <summary>The shape behind the word.</summary>
    public Visual splash = null!;

    /// <summary>The words and colours for each <see cref="TEXT_TYPE"/>, in its order.</summary>
    public List<CombatWords> words = [];

    public static void ShowAt(Vector3 position, TEXT_TYPE type)
    {
        var effect = EffectSpawner.Take<TextEffect>(EffectIdConstants.DEAD_VOICE_EFFECT);
        effect.SetPosition(position);
        effect.Init(type);
    }

    public void Init(TEXT_TYPE type)
    {
        var kind = words[(int)type];
        word.key = kind.keys[World.Looks.Next(kind.keys.Count)];
        word.color = kind.color;
        splash.color = kind.splash;
        SetRotation(World.Looks.Next(-MostDegrees, MostDegrees + 1));
        Init();
    }

    protected override IEnumerable<string> Mistakes()
    {
        if (!words.Select(it => it.type).SequenceEqual(Enum.GetValues<TEXT_TYPE>()) || words.Exists(it => it.keys.Count == 0))
            return ["words needs one entry for each type, in the order of TEXT_TYPE, and each entry at least one key"];
        return liveTime > 0 ? base.Mistakes() : ["without a liveTime its words would stay for ever"];
    }
}

/// <summary>The words and colours for one <see cref="TextEffect.TEXT_TYPE"/>.</summary>
public class CombatWords
{
    public TextEffect.TEXT_TYPE type;
    public List<string> keys = [];
    public Color color = Color.White, splash = Color.White;
}

/// <summary>A speech bubble.</summary>
[Kept]
public class DialogEffect : BaseEffect
{
    public Text myText = null!;

    /// <summary>All parts that take the bubble's colour.</summary>
    public List<Visual> bubble = [];

    public void Init(string content)
    {
        SetText(content);
        Init();
    }

    /// <param name="pos">The side of the speaker to which the bubble leans: 0 right, 1 left.</param>
    public void Init(string content, Color dialogColor, Color textColor, int pos, float liveTime)
    {
        this.liveTime = liveTime;
        myText.color = textColor;
        foreach (var part in bubble)
            part.color = dialogColor;
        Init(content);
        myAnim?.Set(AnimationConstants.DIALOG_POS, pos);
    }

    public void Init(string content, Color dialogColor, Color textColor, int pos, Vector3 position, float liveTime)
    {
        SetPosition(position);
        Init(content, dialogColor, textColor, pos, liveTime);
    }

    public void SetText(string text) => myText.text = text;
}

/// <summary>Words across the whole battlefield. They disappear when the battle ends, so that they don't stay behind its result.</summary>
public abstract class Announcement : BaseEffect
{
    public override void Activated() => EventManager.FinishGame += HandleOnFinishGame;
    public override void Deactivated() => EventManager.FinishGame -= HandleOnFinishGame;

    void HandleOnFinishGame(bool isVictory) => PushEffect();
}

/// <summary>Shows a boss's name, and a line about them, when they appear. If two come together, the second replaces the first.</summary>
public class BossNotice : Announcement
{
    /// <summary>How far the notice moves up to make room for the stats of a selected unit, in screen units.</summary>
    const float RiseOverFigures = 84;

    /// <summary>
    /// While the ring is open, the notice moves up by the screen's height less this, in screen units: the ring and its card leave the upper edge free.
    /// </summary>
    const float RiseShortOfHeight = 132;

    public Text title = null!, saying = null!;

    float _rise;

    /// <summary>Moves the notice up while a unit is selected or the ring is open: players often select a boss that has just appeared.</summary>
    public override void Step()
    {
        if (UIManager.IsNull)
            return;

        var rise = TowerOption.Instance.IsOpen ? World.Screen.Size.Y - RiseShortOfHeight
            : UIManager.Instance.currentUnit != null ? RiseOverFigures : 0;
        if (rise == _rise)
            return;

        Node.Position += new Vector3(0, (rise - _rise) / Screen.UnitsPerWorldUnit * Node.Scale.Y, 0);
        _rise = rise;
    }

    public void Init(int enemyId)
    {
        _rise = 0;
        title.text = LocalizeUtils.GetEnemyName(enemyId);
        saying.text = LocalizeUtils.GetText(LocalizeKey.BOSS_LINE + enemyId);
        Init();
    }
}
