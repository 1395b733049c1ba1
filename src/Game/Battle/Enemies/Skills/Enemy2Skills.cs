namespace Lampway;

/// <summary>Goat Rider: the dying goat throws him off, and a slinger gets up where he lands.</summary>
public class GolbinRiderSkill0 : ReactiveSkillEnemy<Enemy2SkillData0>
{
    const int Slinger = 0;

    /// <summary>How many seconds the thrown-off rider is in the air. The check for a victory comes later, because he must still be fought.</summary>
    const float FallSeconds = 1;

    const float PuffSeconds = 1;

    Action Land => field ??= ISpawnGoblinArcher;

    public override void Created() => enemy.OnGetKilled += HandleOnDead;

    void HandleOnDead(CombatEvent hit)
    {
        enemy.PlaySkillSound(0);
        InvokeProxy.Iinvoke.Invoke(this, Land, FallSeconds);
    }

    void ISpawnGoblinArcher()
    {
        if (!GameController.IsReady || GameController.isEndGame)
            return;

        var puff = EffectSpawner.Take<BaseEffect>(EffectIdConstants.GRANDO_DIE_EFFECT);
        puff.SetData(PuffSeconds, enemy.Position, isFlip: false, size: 1);
        puff.Init();

        var lane = MapController.Instance.GetWayPoint(enemy.gate, isRandomLane: true);
        (GameController.Instance.waveController.SendAfter(enemy, Slinger, enemy.gate, lane) as GoblinArcher)?.GetUp(enemy.currentPoint, enemy.Position);
    }
}

public class Enemy2SkillData0 : CooldownAllLevelData;
