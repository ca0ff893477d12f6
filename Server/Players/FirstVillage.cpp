/*
 * Gives a new player a village made from the sample village. Begin takes only the sample's
 * beginning and describes it, while Build takes the built one and also fills in what depends on
 * it: attractions, shops, meetings, the landmark and the time of the last supply. Build reads the
 * home level and the Pipos from the save, so both must be there before it is called. The same seed
 * goes into each step that varies the village.
 */
#include "Server/Players/FirstVillage.h"

#include <algorithm>

#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Data/Tables/Buildings/BuildingLevelTables.h"
#include "Data/Tables/Buildings/BuildingTables.h"
#include "Data/Tables/Pipos/PerkCategoryTable.h"
#include "Data/Tables/Settings/AddOnAccountCreationSettings.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Saves.pb.h"
#include "Server/Content/GameRules.h"
#include "Server/Content/RoofPaint.h"
#include "Server/Content/SampleVillage.h"
#include "Server/Players/Attractions.h"
#include "Server/Players/Landmarks.h"
#include "Server/Players/Meetings.h"

namespace Nimb::Server::FirstVillage {

using namespace Protocol;

namespace {

// The result of the search is used unchecked, so the village must hold a segment with the building
// key "Home". Describe and RaiseHome both rely on it, and so run only after the sample has put in
// its segments.
ProtoSegment& HomeOf(ProtoVillageDetail& village) {
    return *std::ranges::find(*village.mutable_segments(), "Home", &ProtoSegment::buildingkey);
}

void Describe(ProtoVillageDetail& village, const NewPlayer& wish, const GameRules& rules) {
    ProtoVillageBase& base = *village.mutable_base();
    base.set_id(wish.Number);
    base.set_cellid(wish.CellId);
    base.set_ownermid(wish.Mid);
    base.set_layoutname(rules.Get<Data::AddOnAccountCreationSettings>().DefaultVillageLayout.at(0).Text());
    const ProtoSegment& home = HomeOf(village);
    // The home stands for the village at first; Build puts a landmark in its place at the end.
    base.set_signaturesegmentguidbytes(home.segmentguidbytes());
    // Counted in chunks from the home's lowest corner: a home that begins at chunk 10 puts the
    // centre at 11.5.
    base.set_centerchunkcoordx(static_cast<float>(home.chunkmin().x()) + 1.5f);
    base.set_centerchunkcoordz(static_cast<float>(home.chunkmin().z()) + 1.5f);
}

// The home grows with its player, as far as it has other looks.
void RaiseHome(ProtoVillageDetail& village, int level, const GameRules& rules) {
    const Level highest = rules.Get<Data::SpecialBuildingLevelTable>().GetMaxLevel(BuildingKey("Home"));
    // A player's level can exceed the highest that the building has. If that is 10, a player at
    // level 12 gets a home of level 10.
    HomeOf(village).set_level(std::min(level, highest.GetValue()));
}

void NameAttractions(Saves::Player& player, const NewPlayer& wish, const GameRules& rules,
                     const SampleVillage& village) {
    for (const ProtoSegment& segment : player.world().villagedetailinfo().segments()) {
        // Attractions that are not running yet get no entry.
        if (segment.usetype() != Attraction || segment.state() != Running) continue;
        ProtoAttractionInfo& attraction = *player.add_attractions();
        attraction.set_segmentguidbytes(segment.segmentguidbytes());
        // Others go by the name of their size.
        const std::string shape = village.AttractionAt(segment.chunkmin().x(), segment.chunkmin().z(), wish.Seed);
        const bool hasName = rules.Get<Data::BlueprintPresetTable>().TryGet(BlueprintPresetKey(shape));
        // The name is a "$" and the preset's key, and is set only if the table has such a preset.
        // The entry itself is added either way, with the player as its maker.
        if (hasName) attraction.set_attractionname("$" + shape);
        attraction.set_originmakermid(wish.Mid);
        Attractions::RememberMissing(player, rules, segment);
    }
}

// Each Pipo works in the first shop that suits it.
void OpenShops(Saves::Player& player, UtcTime now, const GameRules& rules) {
    // A list of Pipos still without work. Whoever gets a shop is taken off it, so nobody works in
    // two. Shops choose in the order of the segments, and a later one may find nobody left who
    // suits it.
    std::vector<int> idle;
    for (const ProtoPerkPipo& pipo : player.pipos().perkpipolist()) idle.push_back(pipo.perkpipokey());
    for (const ProtoSegment& segment : player.world().villagedetailinfo().segments()) {
        if (segment.usetype() != Shop) continue;
        // Every shop gets its production entry, even if no worker is found for it below.
        ProtoSegmentProductionInfo& production = *player.mutable_shops()->add_segmentproductioninfolist();
        production.set_segmentguidbytes(segment.segmentguidbytes());
        production.set_lastupdatetimemillisec(now.GetValue());
        const auto& shop = rules.Get<Data::ShopBuildingTable>()[BuildingKey(segment.buildingkey())];
        // Only the category of the shop's first slot is looked at, so a shop starts with one
        // worker at most.
        const auto& category = rules.Get<Data::PerkCategoryTable>()[shop.PipoSlotPerkCategory.at(0)];
        const auto worker = std::ranges::find_if(idle, [&](int key) { return category.Has(PerkKey(key)); });
        if (worker == idle.end()) continue;
        ProtoSegmentPipoSlotInfo& slot = *player.mutable_shops()->add_segmentslotpipoinfolist();
        slot.set_segmentguidbytes(segment.segmentguidbytes());
        slot.set_perkpipokey(*worker);
        slot.set_lastupdatetimemillisec(now.GetValue());
        idle.erase(worker);
    }
}

}

void Begin(Saves::Player& player, const NewPlayer& wish, const GameRules& rules, const SampleVillage& village) {
    ProtoVillageDetail& detail = *player.mutable_world()->mutable_villagedetailinfo();
    village.Begin(detail);
    Describe(detail, wish, rules);
}

// The order matters. The segments must be there before anything is read from them, and the
// attractions and shops are read through the player's save, of which detail is a part.
void Build(Saves::Player& player, const NewPlayer& wish, const GameRules& rules, const SampleVillage& village) {
    ProtoVillageDetail& detail = *player.mutable_world()->mutable_villagedetailinfo();
    village.Build(detail, wish.Seed);
    for (ProtoSegment& segment : *detail.mutable_segments()) {
        // What the sample shows as running counts as completed at this moment.
        if (segment.state() == Running) segment.set_buildcompletetimemillisec(wish.Now.GetValue());
    }
    Describe(detail, wish, rules);
    RaiseHome(detail, player.world().simpleuserinfo().homelevel(), rules);
    // Seed 0 leaves the roofs as the sample has them.
    if (wish.Seed != 0) RoofPaint(rules, wish.Seed).Paint(detail);
    NameAttractions(player, wish, rules, village);
    OpenShops(player, wish.Now, rules);
    Meetings::Gather(detail, wish.Seed, village);
    // Has to come after Describe, which would put the home back as the signature segment.
    detail.mutable_base()->set_signaturesegmentguidbytes(
        Landmarks::Choose(detail, wish.Seed, village).segmentguidbytes());
    const Seconds period = rules.Get<Data::GeneralSettings>().BlockPieceSupplyPeriodSec;
    // Set one whole period back, so that a full period has already passed when the player begins.
    // With a period of 3600 seconds, somebody who begins at 12:00 last collected at 11:00.
    player.mutable_misc()->set_lastresidencecollecttimemillisec((wish.Now - period).GetValue());
}

}
