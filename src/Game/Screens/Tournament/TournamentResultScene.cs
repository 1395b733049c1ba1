namespace Lampway;

/// <summary>
/// The result of a tournament battle: its score, and whether the server has received it. Leads back to the tournament or to another battle.
/// </summary>
public class TournamentResultScene : SceneController
{
    const float CountSeconds = 1.4f, LandShare = .25f, LandSeconds = .4f;
    const int Sparks = 0, Confetti = 1;

    public MostValuableHero mvp = null!;
    public ListItemViewUI team = null!;
    public Text mapName = null!, score = null!, best = null!, wave = null!, kills = null!, gems = null!;

    /// <summary>Says that this is the player's new best score. Appears when the score has been counted up.</summary>
    public Node newBest = null!;

    /// <summary>Where confetti starts after a new best score.</summary>
    public List<Node> place = [];
    public EffectPlayer effects = null!;

    /// <summary>Says whether the server has received the score and, if so, the player's place in their group. Empty until that is known.</summary>
    public Text posted = null!;
    public Node accepted = null!;

    /// <summary>The button for another battle. Hidden if the player hasn't enough energy for the tournament.</summary>
    public Node replay = null!;
    public Text price = null!;

    readonly TournamentBoard _group = new(server => server.groupRDB, hasWaves: true);
    GamePlayData _run = null!;
    bool _isLeaving;

    public override object? Sample
    {
        get
        {
            UsualPlayer.GrowUpTo(map: 10);
            return new GamePlayData
            {
                wave = 33,
                monster_killed = new() { [0] = 412, [3] = 188, [8] = 1 },
                used_heroes = [(int)HeroType.Lucius, (int)HeroType.Daena, (int)HeroType.Lydia],
                Score = 6240,
                BestScore = 6240,
                IsNewBest = true,
                Gem = 34,
                IsPosted = true,
            };
        }
    }

    static int Energy => FirebaseRDB.Instance.TournamentEnergy;

    public override void Activated()
    {
        CanProcessBackKey = true;
        SoundManager.Instance.StopBGMMusic();
    }

    /// <summary>Makes the tournament open by itself when the player returns to the world map, unless something more urgent opens there.</summary>
    public override void Deactivated() => WorldMapScene.CanShowTournament.Value = true;

    public override void OnSet(object? data)
    {
        _run = (GamePlayData)data!;
        _isLeaving = false;
        mapName.key = new Battleground(GameMode.TOURNAMENT, StartGameData.selectedMapId).NameKey;
        score.text = "0";
        wave.text = $"{_run.wave}";
        kills.text = $"{_run.EnemyKill}";
        gems.text = $"+{_run.Gem}";
        best.text = LocalizeUtils.GetFormattedText(LocalizeKey.BEST_SCORE, _run.BestScore);
        newBest.Active = false;
        best.Node.Active = !_run.IsNewBest;
        accepted.Active = false;
        posted.text = "";
        mvp.Show();
        team.SetData(_run.used_heroes.ConvertAll(hero => new BaseItem(hero, 1, ItemType.Hero)), callback: null, canShowPopupInfo: false);
        var cost = DataUtils.GetEnergyPlay(GameMode.TOURNAMENT, StartGameData.selectedDifficulty);
        replay.Active = Energy >= cost;
        price.text = $"{cost}";
    }

    public override void OnShow()
    {
        Run(RewardPopupScene.PlayFanfare(SoundManager.UI_SOUND.VICTORY));
        Run(Count());
    }

    /// <summary>Shows whether the server has received the score, once that is known.</summary>
    public override void Step()
    {
        if (accepted.Active || _run.IsPosted == null)
            return;

        accepted.Active = _run.IsPosted == true;
        posted.key = accepted.Active ? LocalizeKey.UPDATE_SCORE_COMPLETE : LocalizeKey.UPDATE_SCORE_LATER;
        if (accepted.Active)
            _group.Read(() => posted.text = $"{LocalizeUtils.GetText(LocalizeKey.UPDATE_SCORE_COMPLETE)} {TournamentStandingUI.PlaceIn(_group)}");
    }

    public override void OnBackKeyPressed() => OnClickBtn(PopupCallbackType.Quit);

    public void OnClickBtn(PopupCallbackType choice)
    {
        if (_isLeaving)
            return;

        // A replay may be refused, and then the player has to choose again.
        _isLeaving = choice != PopupCallbackType.Replay;
        GamePlayUtils.HandleCallBackPlay(choice);
    }

    IEnumerable<Wait> Count()
    {
        if (_run.Score > 0)
            SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GEM_COUNT);
        World.Tweens.Run(score, CountSeconds, done => score.text = $"{(int)(_run.Score * done)}").Ease(Ease.OutCubic).RealTime();
        yield return Wait.RealSeconds(CountSeconds);
        score.Node.Punch(LandShare, LandSeconds).RealTime();
        if (!_run.IsNewBest)
            yield break;

        newBest.Active = true;
        newBest.Punch(LandShare, LandSeconds).RealTime();
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.STAR);
        effects.Show(Sparks, newBest.WorldPosition);
        foreach (var spot in place)
            effects.Show(Confetti, spot.WorldPosition);
    }
}
