/*
 * Fills the world with made-up players, told from others only by the start of their mid. Add has
 * to come first: the blueprints, maps and pictures go to those neighbours the store already holds,
 * and nothing happens where there are none. These steps may be run again, as they look at what is
 * there before they add or renew something. CatchUp and ThinkOf start from a player's own call
 * instead. They build a Caller with the mid of a neighbour but the Player of the host, so that
 * likes, sales and visits land with the host.
 */
#include "Server/Players/Neighbors.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <functional>
#include <map>
#include <random>

#include "Base/Time/GameDateConverter.h"
#include "Base/Types/EnumHelper.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Engine/Core/Guid.h"
#include "Engine/Records/Json.h"
#include "Protocol/PlayMaps.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/RoofPaint.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/Fame.h"
#include "Server/Players/OwnMaps.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::Neighbors {

namespace {

// Nothing else marks a neighbour, so a mid that begins like this is treated as one throughout, and
// no real player may be given such a mid.
constexpr std::string_view prefix = "neighbor";
// The first name belongs to number 2, as Add starts there. HangPictures also takes the names for
// those of its picture files, so a name that changes here needs its file to change as well.
constexpr std::array names{"Alba",  "Bruno", "Carla", "Dario", "Elin", "Falk",
                           "Greta", "Hugo",  "Ines",  "Jonas", "Kaja", "Liam"};

struct Work {
    const char *Shape, *Building, *Title;
};
constexpr std::array works{Work{"Grove", "aAttraction1x1", "grove"},
                           Work{"Windmill", "aAttraction2x2", "windmill"},
                           Work{"FountainSquare", "aAttraction3x3", "fountain"},
                           Work{"Castle", "aAttraction4x4", "castle"},
                           Work{"Farm", "aAttraction2x2", "farm"},
                           Work{"Carousel", "aAttraction3x3", "carousel"}};
constexpr int blueprintsOnSale = 50, daysOfBlueprints = 60, mostLikes = 2000, mostSales = 300;
// The season's board asks for twelve likes in a week.
constexpr int blueprintsOfDay = 2;
// Without a common divisor with what they are counted up to, so that no two blueprints are alike.
constexpr int likesApart = 1237, salesApart = 127;

// File finds the rules and the picture in the folder and is kept in the saved map, by which it is
// recognised later. Name and Description are translated before they are saved. Likes and Plays
// count only when a game is first published.
struct PlayedGame {
    // Whose village has room for it.
    int Maker;
    const char *File, *Name, *Description;
    int Likes, Plays;
};
constexpr std::array games{
    PlayedGame{12, "Tag", "Tag around the square", "One of you is it. Run for 90 seconds.", 120, 900},
    PlayedGame{3, "Coins", "Coin rush", "Who finds most coins?", 84, 610},
    PlayedGame{6, "Tower", "Up the tower", "Jump from block to block, up to the flag.", 37, 240},
    PlayedGame{9, "Crates", "Who is a crate?", "Hide among the crates before the seekers come.", 0, 0}};

constexpr std::int64_t timeOfDeed = 600'000, mostDeeds = 12;

// Every third village is alike.
std::string FindMaker(const std::vector<std::string>& mids, int wanted) {
    constexpr int kinds = 3;
    // Goes down in steps of three until it meets a neighbour who exists: for 12 it tries 12, 9, 6
    // and 3. If none of them is there, the first in the list takes the game, so the list must not
    // be empty.
    for (int number = wanted; number > 0; number -= kinds) {
        const std::string mid = fmt::format("{}{}", prefix, number);
        if (std::ranges::find(mids, mid) != mids.end()) return mid;
    }
    return mids.front();
}

std::vector<std::string> AllMids(PlayerStore& players) {
    std::vector<std::string> mids = players.AllMids();
    std::erase_if(mids, [](const std::string& mid) { return !mid.starts_with(prefix); });
    return mids;
}

std::string TitleOf(const Work& work, const Saves::Player& maker, const Dictionary& dictionary) {
    // The format is itself translated and so known only at run time. A translation may move the
    // name and the work about, but fmt throws if it asks for a third value.
    return fmt::format(fmt::runtime(dictionary.Translate("{}'s {}")), maker.world().simpleuserinfo().name(),
                       dictionary.Translate(work.Title));
}

bool IsOfNeighbor(const Saves::Blueprint& blueprint) {
    return blueprint.info().simpleblueprintinfo().ownermid().starts_with(prefix);
}

// What the neighbours make, in turns.
class Works {
public:
    Works(PlayerStore& players, const GameRules& rules, const Dictionary& dictionary)
        : _players(players), _rules(rules), _dictionary(dictionary), _makers(AllMids(players)) {}

    bool IsEmpty() const { return _makers.empty(); }
    const std::vector<std::string>& Makers() const { return _makers; }
    // With twelve makers, number 0 gives the first maker a grove. Number 12 is his again, and (12
    // + 12 / 12) % 6 makes it a windmill. Without the quotient he would get a grove each time,
    // since twelve is a multiple of the six works. There must be at least one maker, or this
    // divides by zero.
    Blueprints::Publication operator[](std::size_t number) {
        // Whoever has another turn has made something else.
        const Work& work = works[(number + number / _makers.size()) % works.size()];
        const std::string& maker = _makers[number % _makers.size()];
        // Each shape is asked of the rules only once and kept unpainted. The paint goes on a copy,
        // or the colours of one blueprint would show in the next of the same shape.
        auto shape = _shapes.find(work.Shape);
        if (shape == _shapes.end()) shape = _shapes.emplace(work.Shape, _rules.Blueprint(work.Shape)).first;
        // Each has other colours.
        BuildingBlueprint steps = shape->second;
        RoofPaint(_rules, static_cast<int>(number)).Paint(steps);
        return {maker, TitleOf(work, *_players.Find(maker), _dictionary), work.Building, Blueprints::MessageOf(steps)};
    }

private:
    PlayerStore& _players;
    const GameRules& _rules;
    const Dictionary& _dictionary;
    const std::vector<std::string> _makers;
    std::map<std::string, BuildingBlueprint> _shapes;
};

void Publish(PlayerStore& players, const GameRules& rules, const Blueprints::Publication& publication, int number,
             UtcTime time) {
    Saves::Blueprint blueprint = Blueprints::Publish(players, publication, time);
    // Number 1 has 127 sales, number 2 has 254, and number 3 comes round to 381 - 301 = 80. The
    // one added to the most lets that value itself occur. Likes are counted in the same way, so
    // the same number gives the same figures again.
    const int sales = number * salesApart % (mostSales + 1);
    Protocol::ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
    info.set_likecount(number * likesApart % (mostLikes + 1));
    info.set_grade(rules.Get<Data::BlueprintGradeTable>().CalculateGrade(sales));
    blueprint.mutable_info()->set_buycount(sales);
    players.SaveBlueprint(blueprint);
}

// As good as the blueprints have sold.
void MakeCreator(PlayerStore& players, const GameRules& rules, const std::string& mid) {
    int sales = 0;
    // The sum is taken from what is saved, so the blueprints must have been published before.
    for (const Saves::Blueprint& blueprint : players.BlueprintsOf(mid)) sales += blueprint.info().buycount();
    players.Change(mid, [&](Saves::Player& player) {
        player.mutable_fame()->set_totalblueprintsellcount(sales);
        Protocol::ProtoSimpleUser& user = *player.mutable_world()->mutable_simpleuserinfo();
        for (const Data::CreatorGradeInfo& step : rules.Get<Data::CreatorGradeTable>()) {
            // Each step that is reached overwrites the one before, and the first that is too high
            // ends the change with the last one reached. This needs the table to rise by sales.
            // The total set above stays even if no step is reached.
            if (step.GradeUpRequiredSellingCount > sales) return;
            user.set_creatorgrade(EnumName(step.CreatorGrade));
            user.set_creatorexp(step.RequiredExp.GetValue());
        }
    });
}

// The first ones only had their English name.
bool Is(const Saves::PlayMap& map, const PlayedGame& game) {
    return map.sourcedetail() == game.File || map.info().mapname() == game.Name;
}

Saves::PlayMap Begin(const PlayedGame& game, const std::string& maker, UtcTime published) {
    Saves::PlayMap map;
    Protocol::ProtoMultiModePlayMapInfo& info = *map.mutable_info();
    info.set_playmapguid(Guid::New().ToString());
    info.set_ownermid(maker);
    info.set_likecount(game.Likes);
    info.set_playcount(game.Plays);
    info.set_status(Protocol::MultiModePlayMapStatusPublished);
    // Made a day before it was published, so that the two times are in a believable order.
    info.set_createunixtimemillisec(published.AddDays(-1).GetValue());
    info.set_publishedunixtimemillisec(published.GetValue());
    return map;
}

std::vector<Saves::Blueprint> BlueprintsOnSale(const Caller& host) {
    std::vector<Saves::Blueprint> blueprints = host.Players.BlueprintsOf(host.Mid);
    std::erase_if(blueprints, [](const Saves::Blueprint& blueprint) { return !Blueprints::IsOnSale(blueprint); });
    return blueprints;
}

// Large blueprints sell better.
void Buy(const Caller& buyer, std::vector<Saves::Blueprint> blueprints, std::size_t luck) {
    // Holds a pointer for each block of each blueprint, so that one draw weighs them by size. With
    // blueprints of 10 and 30 blocks, a luck of 25 falls to the second, which wins three times out
    // of four. The pointers lead into the vector, which therefore must not grow or shrink before
    // the sale.
    std::vector<Saves::Blueprint*> blocks;
    for (Saves::Blueprint& blueprint : blueprints) {
        blocks.insert(blocks.end(), static_cast<std::size_t>(blueprint.info().totalblockamount()), &blueprint);
    }
    // Nothing is on sale, or nothing that has blocks. The remainder below would then divide by
    // zero.
    if (blocks.empty()) return;
    Blueprints::AddSale(buyer, *blocks[luck % blocks.size()]);
    Fame::CountSale(buyer, buyer.Player);
}

// A blueprint as long as there is one that the neighbour does not like yet, and else the village.
void Like(const Caller& fan, std::vector<Saves::Blueprint> blueprints) {
    // Takes the first in the list that lacks this fan's like. With nothing on sale the search
    // finds nothing either, so the like goes to the village then, too.
    const auto found = std::ranges::find_if(
        blueprints, [&](const Saves::Blueprint& blueprint) { return !Blueprints::IsLikedBy(blueprint, fan.Mid); });
    if (found == blueprints.end()) return Fame::CountLike(fan, fan.Player);
    Blueprints::AddLike(fan, *found);
    Fame::Tell(fan, fan.Player, Data::SocialEventType::LikeMyBlueprint);
}

void DoSomething(Caller& host, const std::vector<std::string>& neighbors, std::int64_t time) {
    // Seeded by the host and the step of time, so the same step brings the same draws. Their order
    // counts: first the neighbour, then the deed, and a third only for a purchase. Another draw in
    // between would change all that follow.
    std::mt19937 luck(static_cast<unsigned>(std::hash<std::string>()(fmt::format("{} {}", host.Mid, time))));
    const std::string& mid = neighbors[luck() % neighbors.size()];
    // What the neighbour does changes the host, and nothing of the neighbour.
    const Caller neighbor{
        host.Player, mid, host.Players, host.Rooms, host.Rules, host.Address, UtcTime(time * timeOfDeed)};
    // One deed in four is a purchase, one a like, and the other two are visits.
    switch (luck() % 4) {
        case 0: return Buy(neighbor, BlueprintsOnSale(host), luck());
        case 1: return Like(neighbor, BlueprintsOnSale(host));
        default: return Fame::CountVisit(neighbor, host.Player);
    }
}

}

void Add(PlayerStore& players, int count, UtcTime now) {
    // The first village is for the first real player.
    for (int number = 2; number < count + 2; ++number) {
        const std::string mid = fmt::format("{}{}", prefix, number);
        // A start that was cut short has left some.
        if (!players.Find(mid)) players.Create(mid, number, now);
    }
}

void PublishBlueprints(PlayerStore& players, const GameRules& rules, const Dictionary& dictionary, UtcTime now) {
    Works made(players, rules, dictionary);
    if (made.IsEmpty()) return;
    players.WriteTogether([&] {
        // Numbers go on from how many there are, so a start that was cut short is completed, and a
        // full market gets nothing new.
        const auto published = std::ranges::count_if(players.AllBlueprints(), &IsOfNeighbor);
        for (int i = static_cast<int>(published); i < blueprintsOnSale; ++i) {
            // Spreads them evenly over the sixty days, the higher the number the older: number 0
            // is from now, number 1 from 28 hours ago, and number 49 from 1411 hours ago, almost
            // 59 days.
            const UtcTime time = now.AddHours(-24 * daysOfBlueprints * i / blueprintsOnSale);
            Publish(players, rules, made[static_cast<std::size_t>(i)], i, time);
        }
        // Comes after the loop, so that the grades count the blueprints just published.
        for (const std::string& maker : made.Makers()) MakeCreator(players, rules, maker);
    });
}

void RenewBlueprints(PlayerStore& players, const GameRules& rules, const Dictionary& dictionary, UtcTime now) {
    std::vector<Saves::Blueprint> blueprints = players.AllBlueprints();
    std::erase_if(blueprints, std::not_fn(&IsOfNeighbor));
    Works made(players, rules, dictionary);
    if (made.IsEmpty()) return;
    // Counted before those no longer on sale are dropped, so that new ones do not take up the
    // numbers, and with them the colours and figures, of blueprints already replaced.
    std::size_t number = blueprints.size();
    std::erase_if(blueprints, std::not_fn(&Blueprints::IsOnSale));
    if (blueprints.empty()) return;
    // By the calendar that also renews the missions.
    const auto calendar = GameDateConverter::CreateBasePST();
    // Relies on the list having the newest first. The loop below likewise takes the oldest from
    // the back.
    const UtcTime newest(blueprints.front().info().simpleblueprintinfo().createtimemillisec());
    // Counts changes of date and not spans of 24 hours. Three dates later, six are replaced; on
    // the same date, none.
    const int days = calendar.GetDateOf(now).GetValue() - calendar.GetDateOf(newest).GetValue();
    // One that lies ahead was made while the clock was wrong.
    int missing = days < 0 ? blueprintsOnSale : days * blueprintsOfDay;
    players.WriteTogether([&] {
        // Each removal is paired with one new blueprint, so as many stay on sale as before. After
        // a long rest it stops once all the old ones are replaced, however many days have passed.
        for (; missing > 0 && !blueprints.empty(); --missing, ++number, blueprints.pop_back()) {
            Saves::Blueprint& oldest = blueprints.back();
            oldest.mutable_info()->mutable_simpleblueprintinfo()->set_blueprintstate(Protocol::Deleted);
            players.SaveBlueprint(oldest);
            Publish(players, rules, made[number], static_cast<int>(number), now);
        }
    });
}

void PublishMaps(PlayerStore& players, const FileTree& folder, const Dictionary& dictionary, UtcTime now) {
    const std::vector<std::string> makers = AllMids(players);
    const std::vector<Saves::PlayMap> published = players.AllPlayMaps();
    for (std::size_t i = 0; i < games.size() && !makers.empty(); ++i) {
        const PlayedGame& game = games[i];
        const std::string maker = FindMaker(makers, game.Maker);
        const auto former = std::ranges::find_if(published, [&](const Saves::PlayMap& map) {
            return map.info().ownermid().starts_with(prefix) && Is(map, game);
        });
        // A new game is dated by its place in the list, the first one day ago and the fourth four
        // days ago. A former one is copied whole, so its guid, likes, plays and dates survive
        // while the lines below renew the rest.
        Saves::PlayMap map =
            former == published.end() ? Begin(game, maker, now.AddDays(-static_cast<int>(i) - 1)) : *former;
        map.set_sourcedetail(game.File);
        Protocol::ProtoMultiModePlayMapInfo& info = *map.mutable_info();
        info.set_ownermid(maker);
        info.set_mapname(dictionary.Translate(game.Name));
        info.set_description(dictionary.Translate(game.Description));
        info.set_imageurl(players.ReplacePicture(info.imageurl(), folder.at(fmt::format("{}.png", game.File))));
        auto rules = Json::Read<PlayMapPacked>(folder.at(fmt::format("{}.json", game.File)));
        // Must come before the rules are turned into the message, or players would read them
        // untranslated.
        dictionary.Translate(rules);
        Protocol::ProtoMultiModePlayMapData content;
        *content.mutable_playmaprule() = Protocol::ToProto(rules);
        *content.mutable_villagedetailinfo() = players.Find(maker)->world().villagedetailinfo();
        OwnMaps::Save(players, map, std::move(content));
    }
}

void HangPictures(PlayerStore& players, const FileTree& folder) {
    // Those who come after them have the same names, but other villages.
    for (std::size_t i = 0; i < names.size(); ++i) {
        const std::string mid = fmt::format("{}{}", prefix, i + 2);
        if (!players.Find(mid)) continue;
        players.Change(mid, [&](Saves::Player& player) {
            std::string& village = (*player.mutable_pictures())[0];
            // Only an empty place is filled, so a picture that hangs there already stays when this
            // runs again.
            if (village.empty()) village = players.ReplacePicture({}, folder.at(fmt::format("{}.jpg", names[i])));
        });
    }
}

NewPlayer Describe(const std::string& mid, int number, const std::string& cellId, UtcTime now) {
    if (!mid.starts_with(prefix)) return {mid, fmt::format("Player{}", number), number, cellId, 0, now};
    // Number 2 is Alba, and so is number 14, where the names begin anew. The number also serves as
    // the seed, which is never 0 for those whom Add makes, and so sets them apart from real
    // players.
    const std::string name = names[static_cast<std::size_t>(number - 2) % names.size()];
    return {mid, name, number, cellId, number, now};
}

void CatchUp(Caller& caller) {
    // Time is counted in steps of ten minutes, so calls within the same step do nothing more.
    const std::int64_t time = caller.Now.GetValue() / timeOfDeed, last = caller.Player.lastneighborlydeed();
    if (time == last) return;
    caller.Player.set_lastneighborlydeed(time);
    const std::vector<std::string> neighbors = AllMids(caller.Players);
    // Nobody knows a new player yet.
    if (last == 0 || neighbors.empty()) return;
    // From step 100 to 103 there are three deeds, for 101, 102 and 103. From 100 to 200 there are
    // only the last twelve, 189 to 200, so a long absence brings no more than two hours of deeds.
    // If the clock went back, the loop does not run.
    for (std::int64_t i = std::max(last, time - mostDeeds) + 1; i <= time; ++i) DoSomething(caller, neighbors, i);
}

void ThinkOf(Caller& caller, Data::SocialEventType deed) {
    const std::vector<std::string> neighbors = AllMids(caller.Players);
    if (neighbors.empty()) return;
    // The milliseconds of the clock choose, so unlike in CatchUp the choice is not tied to a step
    // of time.
    const std::string& mid = neighbors[static_cast<std::size_t>(caller.Now.GetValue()) % neighbors.size()];
    const Caller neighbor{caller.Player, mid, caller.Players, caller.Rooms, caller.Rules, caller.Address, caller.Now};
    switch (deed) {
        case Data::SocialEventType::LikeMyCity: return Fame::CountLike(neighbor, caller.Player);
        // May still end as a like for the village, if this neighbour likes all the blueprints
        // already.
        case Data::SocialEventType::LikeMyBlueprint: return Like(neighbor, BlueprintsOnSale(caller));
        default: return Fame::Tell(neighbor, caller.Player, deed);
    }
}

}
