#include "Server/Players/FormerSaves.h"

#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintGradeTable.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Belongings.h"
#include "Server/Players/NewPlayer.h"
#include "Server/Players/PlayerStore.h"

namespace Nimb::Server::FormerSaves {

using namespace Protocol;

namespace {

bool IsBeginner(const Saves::Player& player) {
    return std::ranges::any_of(player.world().villagedetailinfo().segments(), [](const ProtoSegment& segment) {
        return segment.buildingkey() == "Home" && segment.level() == 0;
    });
}

// There is nothing yet but what others know of the player.
void BeginAnew(Saves::Player& player, const PlayerMaker& maker, UtcTime now) {
    const ProtoVillageBase& village = player.world().villagedetailinfo().base();
    Saves::Player fresh;
    maker.Make(fresh, {player.world().simpleuserinfo().mid(), "", static_cast<int>(village.id()), village.cellid(), 0,
                       now, PlayerStart::EmptyLand});
    fresh.mutable_fame()->Swap(player.mutable_fame());
    fresh.mutable_follows()->Swap(player.mutable_follows());
    fresh.mutable_followers()->Swap(player.mutable_followers());
    fresh.mutable_sociallog()->Swap(player.mutable_sociallog());
    player.Swap(&fresh);
}

// Quests were others, and special blocks could be used without being unlocked.
void GoOn(Saves::Player& player, const PlayerMaker& maker, const GameRules& rules) {
    maker.FinishQuests(player);
    Belongings belongings(player, rules);
    for (const ProtoInventoryInfo& inventory : player.inventory().inventories()) {
        if (inventory.kind() != SPECIAL_BLOCK) continue;
        for (const auto& slot : inventory.slotitems()) {
            if (slot.amount() > 0) belongings.Unlock(BlockKey(slot.itemkey()));
        }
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

}

void Update(PlayerStore& players, const PlayerMaker& maker, const GameRules& rules, UtcTime now) {
    players.WriteTogether([&] {
        bool isAnyOld = false;
        for (const std::string& mid : players.AllMids()) {
            if (players.Find(mid)->version() >= PlayerMaker::Version) continue;
            isAnyOld = true;
            players.Change(mid, [&](Saves::Player& player) {
                IsBeginner(player) ? BeginAnew(player, maker, now) : GoOn(player, maker, rules);
                player.set_version(PlayerMaker::Version);
            });
        }
        if (isAnyOld) GradeBlueprints(players, rules);
    });
}

}
