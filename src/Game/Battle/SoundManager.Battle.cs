/*
 * Gives battle code a method for each sound cue, so that callers name an occasion and not a clip.
 * Cues backed by an array go through PlayRandomSound, those with a single clip through PlaySound.
 * The spear array is the exception: its clips are read by position, so their order matters.
 * Between Activated and Deactivated, the manager also listens for the end of the battle to stop
 * the music.
 */
namespace Lampway;

// The sounds of a battle that code asks for by their purpose, such as those that all archers share. Most units have theirs in their template.
public partial class SoundManager
{
    public SoundClip[] archer_cast = [], mage_cast = [], mage_impact = [];
    public SoundClip[] golem_cast = [], golem_abyssal_cast = [], golem_celestial_cast = [], golem_impact = [];
    public SoundClip[] barrack_cast = [], barrack_silver_knight_cast = [], barrack_moutainfight_cast = [];
    public SoundClip[] barrack_die = [], barrack_silver_knight_die = [], barrack_moutainfight_die = [], barrack_silvan_warrior_die = [];
    public SoundClip[] minionAttack = [], minionWalk = [], minionDie = [], item_meteor = [], luciusAttackMele = [];
    public SoundClip? tower_build, tower_upgrade, tower_sell, item_freeze, item_healing;

    /// <summary>The sounds of Lucius's spear: first its throw, which isn't used, then its impact.</summary>
    public SoundClip[] luciusAttackRange = [];

    /// <summary>
    /// Must stay paired with the removal in Deactivated. Otherwise the event would keep calling
    /// this manager after it is switched off, and twice once it is activated again.
    /// </summary>
    public override void Activated() => EventManager.FinishGame += OnFinishGame;

    public override void Deactivated() => EventManager.FinishGame -= OnFinishGame;

    public void PlayTowerBuild() => PlaySound(tower_build);
    public void PlayTowerUpgrade() => PlaySound(tower_upgrade);
    public void PlayTowerSell() => PlaySound(tower_sell);

    public void PlayArcherCast() => PlayRandomSound(archer_cast);
    public void PlayMageCast() => PlayRandomSound(mage_cast);
    [Kept] public void PlayMageImpact() => PlayRandomSound(mage_impact);

    public void PlayGolemCast() => PlayRandomSound(golem_cast);
    public void PlayGolemAbyssalCast() => PlayRandomSound(golem_abyssal_cast);
    public void PlayGolemCelestialCast() => PlayRandomSound(golem_celestial_cast);
    [Kept] public void PlayGolemImpact() => PlayRandomSound(golem_impact);

    public void PlayBarrackCast() => PlayRandomSound(barrack_cast);
    [Kept] public void PlayBarrackSilverKnightCast() => PlayRandomSound(barrack_silver_knight_cast);
    [Kept] public void PlayBarrackMountainFighterCast() => PlayRandomSound(barrack_moutainfight_cast);
    /// <summary>
    /// Soldier.OnDeath calls this first and then plays the soldier's own fallSound, so both are
    /// requested for one death.
    /// </summary>
    public void PlayBarrackDie() => PlayRandomSound(barrack_die);
    [Kept] public void PlayBarrackSilverKnightDie() => PlayRandomSound(barrack_silver_knight_die);
    [Kept] public void PlayBarrackMountainFightDie() => PlayRandomSound(barrack_moutainfight_die);
    [Kept] public void PlayBarrackSilvanWarriorDie() => PlayRandomSound(barrack_silvan_warrior_die);

    [Kept] public void PlayMinionAttack() => PlayRandomSound(minionAttack);
    /// <summary>
    /// AnyOf picks one clip before the loop starts, so the same step sound repeats. The caller gets
    /// the number that PlayLoopSound returns.
    /// </summary>
    [Kept] public int PlayMinionWalk() => PlayLoopSound(AnyOf(minionWalk));

    [Kept] public void PlayItemMeteor() => PlayRandomSound(item_meteor);
    [Kept] public void PlayItemHealing() => PlaySound(item_healing);
    [Kept] public void PlayItemFreeze() => PlaySound(item_freeze);

    [Kept] public void LuciusAttackRange() => PlaySound(luciusAttackRange[0]);
    /// <summary>
    /// Index 1 exists only if the array was filled as Mistakes demands; the default empty array
    /// would throw here.
    /// </summary>
    public void LuciusAttackRangeImpact() => PlaySound(luciusAttackRange[1]);

    protected override IEnumerable<string> Mistakes()
    {
        // A null array is reported too, since its missing length equals no number. Adding a member
        // to UI_SOUND raises the required length.
        if (ui?.Length != Enum.GetValues<UI_SOUND>().Length)
            yield return $"ui needs one sound for each of {string.Join(' ', Enum.GetNames<UI_SOUND>())}";
        if (luciusAttackRange?.Length != 2)
            yield return "luciusAttackRange needs two sounds: the throw, then the impact";
    }

    /// <summary>
    /// Victory and defeat are treated alike.
    /// </summary>
    void OnFinishGame(bool isVictory) => StopBGMMusic();
}
