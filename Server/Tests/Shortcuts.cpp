#include "Server/Tests/Shortcuts.h"

#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/CityTours.h"
#include "Game/Openers/PlayMaps.h"
#include "Game/Openers/Players.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Network/World/CellSimpleRepo.h"
#include "Protocol/Entities/User.pb.h"
#include "Server/Tests/HastyPlayer.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

Model::SegmentList RunningAttractions() {
    Model::SegmentList running = Services().Resolve<Model::VillageRecord>().SegmentRecordSet.Attractions();
    std::erase_if(running, [](const auto& attraction) { return !attraction->IsRunning(); });
    return running;
}

void GoToSite(Dice& dice) {
    const Model::SegmentList sites =
        Services().Resolve<Model::VillageRecord>().SegmentRecordSet.SelectUnderConstruction();
    if (!sites.empty()) Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(dice.PickFrom(sites)->Guid);
}

void Renovate(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (!attractions.empty()) Services().Resolve<IRenovationBuildEnterFlow>().EnterAsync(dice.PickFrom(attractions));
}

void PlacePipos(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (attractions.empty()) return;
    const auto attraction = dice.PickFrom(attractions);
    const auto& placed = Services().Resolve<Model::VillageRecord>().PipoMannequinRecordSet;
    Services().Resolve<IBuildModeStarter>().StartAttractionPipoPlacementModeAsync(attraction, placed[attraction->Guid]);
}

void EditVillage(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (!attractions.empty())
        Services().Resolve<IVillageEditModeStarter>().StartAsync(dice.PickFrom(attractions)->Guid);
}

void Walk(Dice&) {
    if (Fingers::Find("Walk")) Fingers::Tap("Walk");
}

void WalkThroughLostVillage(Dice&) {
    const PipoAppearance looks = Services().Resolve<PipoAppearanceServiceCollection>().ToPipoAppearance(nullptr);
    Services().Resolve<INPCVillageTransitionService>().EnterAsync("FirstVillage", looks);
}

void VisitNeighbour(Dice& dice) {
    const CellAddress own = Services().Resolve<Model::VillageRecord>().CellAddress();
    const GCell2 cell(own.Coord.X.GetValue() + dice.Pick(5) - 2, own.Coord.Z.GetValue() + dice.Pick(5) - 2);
    const auto* neighbour =
        Services().Resolve<Network::ICellSimpleRepo>().TryGetCached(cell, Network::ICellSimpleRepo::Age::Any);
    if (!neighbour || !neighbour->Owner) return;
    Services().Resolve<IImmediatelyVillageVisitService>().CheckAndGoAsync(Mid(neighbour->Owner->mid()), own.WorldId, {},
                                                                          ResetUI::Yes);
}

// The last village of a round leads to its results.
Task<> RateAllButOne() {
    auto& ratings = Services().Resolve<CityRatingApiService>();
    const auto& list = Services().Resolve<Model::CityRatingRecommendListRecord>();
    co_await ratings.UpdateCityRatingRecommendListAsync();
    while (!list.IsRatingCompleted() && list.CurrentSlotToRate().GetValue() % 3 != 2) {
        co_await ratings.RateCityAsync(list.CurrentSlotToRate(), CityRatingScore::Three);
    }
    co_await Services().Resolve<CityRatingPanelOpener>().OpenAsync();
}

// By the studio he makes games himself.
void EditPlayMap(Dice& dice) {
    const auto maps = Services().Resolve<Model::PlayMapInfoRecordSet>().List();
    if (maps.empty()) {
        Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
    } else {
        Services().Resolve<PlayMapEditorStarter>().EnterAsync(*dice.PickFrom(maps), PlayMapEditorStartOption::None);
    }
}

constexpr Shortcut shortcuts[] = {
    {"a site", &GoToSite},
    {"a renovation", &Renovate},
    {"Pipos in an attraction", &PlacePipos},
    {"the village editor", &EditVillage},
    {"a walk", &Walk},
    {"the lost village", &WalkThroughLostVillage},
    {"a neighbour", &VisitNeighbour},
    {"the editor of games", &EditPlayMap},
    {"the landmark", [](Dice&) { Services().Resolve<IGoToMySignatureBuildingService>().GoAsync(0.5f); }},
    {"tours", [](Dice&) { Services().Resolve<ICityTourEntryPanelOpener>().OpenAsync(); }},
    {"ratings", [](Dice&) { RateAllButOne(); }},
    {"events", [](Dice&) { Services().Resolve<EventPanelOpener>().OpenAsync(std::nullopt); }},
    {"the square", [](Dice&) { Services().Resolve<IPlaySquareOpener>().OpenAsync({}); }},
    {"a picture",
     [](Dice&) {
         Services().Resolve<ITakeRepresentativeImageFlow>().RunAsync(RepresentativeImageSlotType::Representative);
     }},
    {"the creators' challenge", [](Dice&) { Services().Resolve<ICreatorChallengeFlow>().StartAsync(true); }},
};

}

std::span<const Shortcut> AllShortcuts() { return shortcuts; }

}
