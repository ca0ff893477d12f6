#include "Server/Players/FormerSaves.h"

#include <algorithm>
#include <array>
#include <set>

#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Data/Tables/Buildings/BuildingInfo.h"
#include "Data/Tables/Items/FunctionalItemTable.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Content/BuildingMaker.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/Blueprints.h"
#include "Server/Players/NewPlayer.h"
#include "Server/Players/PackagePurchases.h"
#include "Server/Players/PlayerStore.h"
#include "Server/Players/Storage.h"
#include "Server/Players/Structures.h"

namespace Nimb::Server::FormerSaves {

using namespace Protocol;

namespace {

struct Tools {
    const PlayerMaker& Maker;
    const GameRules& Rules;
    const BuildingMaker& Buildings;
    UtcTime Now;
};

bool IsBeginner(const Saves::Player& player) {
    return std::ranges::any_of(player.world().villagedetailinfo().segments(), [](const ProtoSegment& segment) {
        return segment.buildingkey() == "Home" && segment.level() == 0;
    });
}

// There is nothing yet but what others know of the player.
void BeginAnew(Saves::Player& player, const Tools& tools) {
    const ProtoVillageBase& village = player.world().villagedetailinfo().base();
    Saves::Player fresh;
    tools.Maker.Make(fresh, {player.world().simpleuserinfo().mid(), "", static_cast<int>(village.id()),
                             village.cellid(), 0, tools.Now, PlayerStart::EmptyLand});
    fresh.mutable_fame()->Swap(player.mutable_fame());
    fresh.mutable_follows()->Swap(player.mutable_follows());
    fresh.mutable_followers()->Swap(player.mutable_followers());
    fresh.mutable_sociallog()->Swap(player.mutable_sociallog());
    player.Swap(&fresh);
}

// Quests were others, and special blocks could be used without being unlocked.
void LeaveTheFirstQuests(Saves::Player& player, const Tools& tools) {
    if (IsBeginner(player)) return BeginAnew(player, tools);
    tools.Maker.FinishQuests(player);
    Belongings belongings(player, tools.Rules);
    for (const ProtoInventoryInfo& inventory : player.inventory().inventories()) {
        if (inventory.kind() != SPECIAL_BLOCK) continue;
        for (const auto& slot : inventory.slotitems()) {
            if (slot.amount() > 0) belongings.Unlock(BlockKey(slot.itemkey()));
        }
    }
}

// The one in which there was nothing left to do from the start.
bool IsFinishedVillage(const Saves::Player& player) {
    const ProtoEnterWorld2Res& world = player.world();
    return world.simpleuserinfo().homelevel() == 1 && world.questinfo().questflags() == "xoooooooo";
}

// There were no cards for profiles, a third of the rewards for masters, and fewer quests.
void MeetOthers(Saves::Player& player, const Tools& tools) {
    Belongings belongings(player, tools.Rules);
    for (const auto& [card, amount] : tools.Rules.Get<Data::AddOnAccountCreationSettings>().AddProfileCardBackground) {
        const int missing = amount - belongings.CountOf(MYPO_PROFILE_BACKGROUND, card.GetValue());
        if (missing > 0) belongings.Change(MYPO_PROFILE_BACKGROUND, card.GetValue(), missing);
    }
    player.set_lastmasterreward(player.lastmasterreward() * 3);
    if (IsFinishedVillage(player)) tools.Maker.FinishQuests(player);
}

// There were none that do something to whoever runs over them.
void LearnNewBlocks(Saves::Player& player, const Tools& tools) {
    Belongings belongings(player, tools.Rules);
    tools.Maker.UnlockFirstBlocks(belongings);
}

bool HasRailway(const StructureModel& structure, const GameRules& rules) {
    constexpr std::array<std::string_view, 4> shapes{"track_straight", "track_curve", "locomotive", "wagon"};
    const auto& blocks = rules.Get<Data::BlockDetailTable>();
    return std::ranges::any_of(structure, [&](const BlockNode& block) {
        return std::ranges::find(shapes, blocks[block.BlockKey].TemplateKey) != shapes.end();
    });
}

// Tracks were three metres wide, and lay half a metre beside the places where build mode puts them now. Trains could
// stand where no hand can put them any more. False for plans without any of them, which stay as they are.
bool TryRenewRailway(ProtoBlueprint& plan, const std::string& building, const Tools& tools) {
    const StructureModel structure = Structures::Of(plan);
    if (!HasRailway(structure, tools.Rules)) return false;
    plan = Blueprints::MessageOf(
        tools.Buildings.MakeSteps(tools.Buildings.Settle(structure), tools.Rules.Building(building).Size()));
    return true;
}

// What stands on a plot has to lie where its plan looks for it.
void RenewRailwaysUnderConstruction(Saves::Player& player, const Tools& tools) {
    auto& segments = *player.mutable_world()->mutable_villagedetailinfo()->mutable_segments();
    for (Saves::BlueprintBuild& build : *player.mutable_blueprintbuilds()) {
        const auto site = std::ranges::find(segments, build.segmentguid(), &ProtoSegment::segmentguidbytes);
        if (site == segments.end()) continue;
        const bool isRenewed = TryRenewRailway(*build.mutable_blueprint(), site->buildingkey(), tools);
        if (isRenewed && !site->blockbytes().empty())
            Structures::Set(*site, tools.Buildings.Settle(Structures::Of(*site)));
    }
}

// They were lost with the attractions that they stood on, and went on being counted. Those of stored ones could not be
// reached.
void FindLostMannequins(Saves::Player& player, const Tools& tools) {
    const ProtoVillageDetail& village = player.world().villagedetailinfo();
    std::set<std::string> known;
    for (const ProtoSegment& segment : village.segments()) known.insert(segment.segmentguidbytes());
    std::vector<std::string> gone;
    for (const auto& places : village.attractionmannequininfolist()) {
        if (!known.contains(places.segmentguidbytes())) gone.push_back(places.segmentguidbytes());
    }
    Belongings belongings(player, tools.Rules);
    for (const std::string& segment : gone) Storage::GiveBackMannequins(player, segment, belongings);
}

// The first month had a name that the shop did not know, so that weeks were bought on top of it.
void JoinMemberships(Saves::Player& player, const Tools& tools) {
    auto& memberships = *player.mutable_memberships();
    const auto find = [&](const char* key) {
        return std::ranges::find(memberships, key, &ProtoMembershipLiteInfo::membershiplitekey);
    };
    const auto month = find("Welcome"), weeks = find("Week");
    if (month == memberships.end()) return;
    month->set_membershiplitekey("Week");
    if (weeks == memberships.end()) return;
    const std::int64_t left = std::max<std::int64_t>(month->expiretimemillisec() - tools.Now.GetValue(), 0);
    weeks->set_expiretimemillisec(std::max(weeks->expiretimemillisec(), tools.Now.GetValue()) + left);
    memberships.erase(month);
}

int CountInMailbox(const Saves::Player& player, FunctionalItemKey item, UtcTime now) {
    int count = 0;
    for (const ProtoMail& mail : player.mails()) {
        const bool isInBox = !mail.isreceiveditems() && UtcTime(mail.expireunixtime()) > now;
        if (!isInBox || mail.rewarditemsjsonstring().empty()) continue;
        const auto reward = Json::Read<RewardItems>(mail.rewarditemsjsonstring());
        for (const auto& [key, amount] : reward.FunctionalItems()) count += key == item ? amount : 0;
    }
    return count;
}

// They were sold anew each week, and came from elsewhere, too. What a former pass had left over may still lie in a
// letter.
void CountRobotKits(Saves::Player& player, const Tools& tools) {
    const FunctionalItemKey kit =
        tools.Rules.Get<Data::FunctionalItemTable>().GetRepresentativeItemKey(FunctionalDefinitionGroup::CleanRobotKit);
    const int kits =
        Belongings(player, tools.Rules).CountOf(FUNCTIONAL, kit.GetValue()) + CountInMailbox(player, kit, tools.Now);
    const int first = tools.Rules.Get<Data::AddOnAccountCreationSettings>().AddCleanRobot;
    PackagePurchases::Of(player, MerchandiseKey("RobotKit"))
        .set_recentpurchasecount(player.world().cleanrobots_size() + kits - first);
}

struct Step {
    // For players who were saved with a lower one.
    int Version;
    void (*Apply)(Saves::Player& player, const Tools& tools);
};
constexpr std::array steps{Step{1, &LeaveTheFirstQuests}, Step{2, &MeetOthers},
                           Step{3, &LearnNewBlocks},      Step{4, &RenewRailwaysUnderConstruction},
                           Step{6, &JoinMemberships},     Step{7, &CountRobotKits},
                           Step{8, &FindLostMannequins}};
static_assert(steps.back().Version == PlayerMaker::Version);

void BringUpToDate(Saves::Player& player, const Tools& tools) {
    for (const Step& step : steps) {
        if (player.version() >= step.Version) continue;
        // Whoever begins anew in a step needs none of those that follow.
        player.set_version(step.Version);
        step.Apply(player, tools);
    }
}

// All blueprints had the grade 0.
void GradeBlueprints(PlayerStore& players, const GameRules& rules) {
    const auto& grades = rules.Get<Data::BlueprintGradeTable>();
    for (Saves::Blueprint& blueprint : players.AllBlueprints()) {
        blueprint.mutable_info()->mutable_simpleblueprintinfo()->set_grade(
            grades.CalculateGrade(blueprint.info().buycount()));
        blueprint.set_paidgrade(std::max(blueprint.paidgrade(), 1));
        players.SaveBlueprint(blueprint);
    }
}

void RenewRailwaysForSale(PlayerStore& players, const Tools& tools) {
    for (Saves::Blueprint& blueprint : players.AllBlueprints()) {
        ProtoSimpleBlueprintInfo& info = *blueprint.mutable_info()->mutable_simpleblueprintinfo();
        if (TryRenewRailway(*info.mutable_blueprint(), info.buildingkey(), tools)) players.SaveBlueprint(blueprint);
    }
}

}

void Update(PlayerStore& players, const PlayerMaker& maker, const GameRules& rules, UtcTime now) {
    players.WriteTogether([&] {
        const std::vector<std::string> mids = players.AllMids();
        int oldest = PlayerMaker::Version;
        for (const std::string& mid : mids) oldest = std::min(oldest, players.Find(mid)->version());
        if (oldest == PlayerMaker::Version) return;
        const BuildingMaker buildings(rules);
        const Tools tools{maker, rules, buildings, now};
        for (const std::string& mid : mids) {
            players.Change(mid, [&](Saves::Player& player) { BringUpToDate(player, tools); });
        }
        if (oldest < 1) GradeBlueprints(players, rules);
        if (oldest < 4) RenewRailwaysForSale(players, tools);
    });
}

}
