namespace Lampway;

// The order of layers, from the back: main screen 1, the backdrop of added screens 2, added screens from 5, menu 9, then each popup just above its
// shield, which is at 10, 20 and so on; the shield during transitions 80, the loading overlay's shield 90 and the overlay 91.
public partial class SceneManager
{
    public const int DEPTH_DISTANCE = 10, SHIELD_TOP_INDEX = 9;

    const float MainScreenLayer = 0, MenuLayer = .8f;

    /// <summary>The colour that dims what is behind a popup.</summary>
    public Color m_DefaultShieldColor = new(0, 0, 0, .35f);

    /// <summary>The colour with which the dimming behind a popup begins and ends. By default, that is the full colour, so nothing fades.</summary>
    public Color m_DefaultShieldColor0 = new(0, 0, 0, .35f);

    /// <summary>Popups behind which <see cref="m_DefaultShieldColor0"/> stays, instead of fading to <see cref="m_DefaultShieldColor"/>.</summary>
    public List<string> m_ListNoColorShield = [];

    /// <summary>Popups that don't dim what is behind them.</summary>
    public List<string> m_ListClearShield = [];

    /// <summary>Popups that let taps through to what is behind them.</summary>
    public List<string> m_ListNoTargetRaycast = [];

    public Node shields = null!;
    public Shield uiShield = null!;

    readonly List<Shield> _popUpShields = [];

    float AddedScreenLayer => (float)_currentStack.Count / DEPTH_DISTANCE + .3f;

    Shield EmptyShield => field ??= CreateShield(SHIELD_TOP_INDEX - 2);

    public bool IsShieldActive(int index) => _popUpShields.ElementAtOrDefault(index)?.Node.Active == true;

    static int OrderOf(float layer) => (int)Math.Round(DEPTH_DISTANCE * layer, MidpointRounding.ToEven);

    static void SetCameras(Node? root, float layer) => root?.Get<SceneRoot>()?.LayerCameras(OrderOf(layer), layer == MainScreenLayer);

    void SetCanvases(Node? root, float layer)
    {
        List<Canvas> canvases = [];
        root?.GetAll(canvases, inactive: true);
        canvases.RemoveAll(canvas => canvas.inWorld);

        // A canvas inside another one is layered together with that one.
        if (canvases.Where(canvas => canvas.Node.Parent?.GetAbove<Canvas>() == null).MinBy(canvas => canvas.order ?? 0) is { } first)
        {
            first.sortingLayer = SortingLayerConstants.UI;
            first.order = OrderOf(layer) + 1;
        }
    }

    void ShieldOn(int index, string sceneName)
    {
        var color = m_ListClearShield.Contains(sceneName) ? Color.Clear : m_ListNoColorShield.Contains(sceneName) ? m_DefaultShieldColor0 : m_DefaultShieldColor;
        if (index == _popUpShields.Count)
            _popUpShields.Add(CreateShield(index));
        ShowShield(_popUpShields[index], color, catchesTouches: !m_ListNoTargetRaycast.Contains(sceneName));
    }

    void ShowShield(Shield shield, Color color, bool catchesTouches = true)
    {
        shield.Show(color, catchesTouches);
        if (color.A > 0 && color != m_DefaultShieldColor0)
            shield.Fade(from: m_DefaultShieldColor0, to: m_DefaultShieldColor);
    }

    Shield CreateShield(int index)
    {
        var shield = uiShield.Node.Copy(shields).Get<Shield>()!;
        shield.Node.Name = $"Shield{index}";
        shield.canvas.order = DEPTH_DISTANCE * (index + 1);
        return shield;
    }
}
