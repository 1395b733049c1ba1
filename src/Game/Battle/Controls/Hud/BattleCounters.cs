namespace Lampway;

/// <summary>Shows the player's flames (lives) and gold, and the current wave.</summary>
public class BattleCounters : Component
{
    const float BumpSeconds = .3f, AlarmSeconds = .6f;

    public Text lives = null!, gold = null!, wave = null!;
    public Node flame = null!, coin = null!, skull = null!;
    public FlyingCoins coins = null!;
    public Color alarmColor;

    Color _calmColor;
    int _lives, _gold, _wave;

    static GameData Battle => GameData.Instance;

    public override void Started()
    {
        _calmColor = lives.color;
        GameData.OnHealthChange += HandleOnHealthChange;
        GameData.OnGoldChange += HandleOnGoldChange;
        coins.Arrived += () => coin.Punch(.25f, BumpSeconds).RealTime();
        GameData.OnWaveChange += HandleOnWaveChange;
        lives.Write($"{_lives = Battle.CurrentHealth}");
        gold.Write($"{_gold = Battle.Gold}");
        HandleOnWaveChange();
    }

    public override void Destroyed()
    {
        GameData.OnHealthChange -= HandleOnHealthChange;
        GameData.OnGoldChange -= HandleOnGoldChange;
        GameData.OnWaveChange -= HandleOnWaveChange;
    }

    void HandleOnHealthChange()
    {
        if (Battle.CurrentHealth < _lives)
        {
            flame.Punch(.25f, AlarmSeconds).RealTime();
            lives.Node.Punch(.3f, AlarmSeconds).RealTime();
            lives.color = alarmColor;
            lives.ColorTo(Battle.CurrentHealth <= GateLamp.FewFlames ? alarmColor : _calmColor, 2 * AlarmSeconds).Ease(Ease.InCubic).RealTime();
        }
        lives.Write($"{_lives = Battle.CurrentHealth}");
    }

    void HandleOnGoldChange()
    {
        if (Battle.Gold == _gold)
            return;

        // For won gold, the counter's icon jumps when the flying coins arrive.
        if (Battle.Gold < _gold || !coins.AreFlying)
            coin.Punch(Battle.Gold > _gold ? .25f : -.2f, BumpSeconds).RealTime();
        gold.Write($"{_gold = Battle.Gold}");
    }

    void HandleOnWaveChange()
    {
        if (GameController.isEndGame)
            return;

        if (Battle.CurrentWave > _wave)
            skull.Punch(.15f, AlarmSeconds).RealTime();
        _wave = Battle.CurrentWave;

        // These modes don't show how many waves there are.
        if (StartGameData.selectedMode is GameMode.TOURNAMENT or GameMode.HERO_TRIAL)
            wave.Write($"{Math.Max(_wave, 1)}");
        else
            wave.Write($"{Math.Max(Battle.CurrentWaveDisplay, 1)}/{Battle.TotalWaveDisplay}");
    }
}
