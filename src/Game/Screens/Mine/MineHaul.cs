/*
 * Sends a pool of crystal copies from around the bin to the balance, one shortly after another,
 * and hides each as it lands with a punch and a sound.
 */
namespace Lampway;

/// <summary>Shows collected crystals flying from the bin to the player's balance.</summary>
public class MineHaul : Component
{
    const int Crystals = 12;
    const float FlightSeconds = .5f, SecondsApart = .035f, BinWidth = 180, BinHeight = 70;

    /// <summary>
    /// The last of the 12 crystals starts after 11 gaps and lands at .885 s, so this total of .92 s
    /// ends one gap later.
    /// </summary>
    public const float Seconds = FlightSeconds + SecondsApart * Crystals;

    public Node bin = null!, balance = null!;

    /// <summary>The template of the flying crystals.</summary>
    public Node crystal = null!;

    readonly List<Node> _flying = [];

    public void Fly()
    {
        // Only the first flight makes copies; later ones reuse them.
        while (_flying.Count < Crystals)
            _flying.Add(crystal.Copy(Node));

        var (from, to) = (Node.ToLocal(bin.WorldPosition.AsVector2()), Node.ToLocal(balance.WorldPosition.AsVector2()));
        foreach (var (place, it) in _flying.Index())
        {
            it.Active = true;
            // Scatters the starts up to 90 to either side of the bin's position, and 35 to 105
            // from it along y.
            it.Get<Box>()!.offset = from + new Vector2(World.Looks.Between(-.5f, .5f) * BinWidth, World.Looks.Between(.5f, 1.5f) * BinHeight);
            it.MoveTo(to, FlightSeconds).Delay(place * SecondsApart).Ease(Ease.InQuad).OnDone(() => Arrive(it));
        }
    }

    /// <summary>Stops the flying crystals, because the mine is no longer shown.</summary>
    public override void Deactivated()
    {
        foreach (var it in _flying)
        {
            World.Tweens.Stop(it);
            it.Active = false;
        }
    }

    void Arrive(Node it)
    {
        it.Active = false;
        balance.Punch(.2f, .15f);
        SoundManager.Instance.PlayUISound(SoundManager.UI_SOUND.GEM_COUNT);
    }
}
