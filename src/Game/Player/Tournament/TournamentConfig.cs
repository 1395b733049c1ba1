namespace Lampway;

/// <summary>The server's rules for the tournament. They are empty until they have arrived, and nobody can take part before that.</summary>
public class TournamentConfig
{
    [Kept] public int version;

    /// <summary>The versions of the game that may take part, without dots. Later ones may, too. If there are none, nobody can take part.</summary>
    public List<int> valid_version = [];

    public Season season = new();
    public Player player = new();
    public Energy energy = new();
    public Score score = new();
    public GrandReward grand_reward = new();

    /// <summary>Limits the server's values, so that no price is below 0 and no score gets too large.</summary>
    public TournamentConfig Tidy()
    {
        const int Most = 10_000;
        energy.max = Math.Clamp(energy.max, 0, Most);
        energy.usage_per_play = Math.Clamp(energy.usage_per_play, 0, Most);
        energy.price = Math.Clamp(energy.price, 0, Most);
        score.score_per_second_call_wave_early = Math.Clamp(score.score_per_second_call_wave_early, 0, Most);
        foreach (var (enemy, points) in score.enemy_score.ToList())
            score.enemy_score[enemy] = Math.Clamp(points, 0, Most);
        foreach (var reward in season.rewards.Values.Concat(grand_reward.rewards.Values).SelectMany(rewards => rewards))
            reward.quantity = Math.Clamp(reward.quantity, 0, Amounts.Most);
        return this;
    }

    /// <summary>The map of the next battle. If the server names one that doesn't exist, the first.</summary>
    public int GetMapId() => player.map_to_play >= 0 && player.map_to_play < BaseData.Instance.configData.TournamentMaxNumberMap ? player.map_to_play : 0;

    public void SaveData() => World.Current.Settings.Set(PlayerPrefsConstants.TOURNAMENT_CONFIG_DATA, RecordJson.Write(this));

    /// <summary>The rewards for a session.</summary>
    public class Season
    {
        /// <summary>The rewards by league. Each has gems, crystals and medals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Player
    {
        /// <summary>How many power-ups can be used in a battle.</summary>
        public int max_item_usage;

        /// <summary>The map of the current session.</summary>
        public int map_to_play;
    }

    public class Energy
    {
        /// <summary>How much energy the player gets each day.</summary>
        public int max;
        public int usage_per_play;

        /// <summary>The price of one energy, in gems.</summary>
        public int price;
    }

    /// <summary>How the score of a battle is calculated.</summary>
    public class Score
    {
        public int score_per_second_call_wave_early;

        /// <summary>The points for each kill, by the enemy's id.</summary>
        public Dictionary<int, int> enemy_score = [];

        public int Of(int enemy) => enemy_score.GetValueOrDefault(enemy);
    }

    /// <summary>The rewards for a grand season.</summary>
    public class GrandReward
    {
        /// <summary>The percentage at which each range of places ends, from the third tier on. Only for display.</summary>
        public List<int> rate = [];

        /// <summary>The rewards by tier, from the first place down. Each has gems and crystals, in this order.</summary>
        public Dictionary<int, List<Reward>> rewards = [];
    }

    public class Reward
    {
        public int id, type, quantity;

        /// <summary>The rewards as items, without those that have a quantity of 0.</summary>
        public static List<BaseItem> ItemsOf(IEnumerable<Reward>? rewards) =>
            [.. (rewards ?? []).Where(it => it.quantity > 0).Select(it => new BaseItem(it.id, it.quantity, (ItemType)it.type))];
    }
}
