/*
 * Takes a player in a test straight to some place of the game by calling the services that open
 * it. A function looks up what the records hold at that moment, lets the dice decide where there
 * is a choice, and then starts the flow that leads there. If nothing suits, as with no running
 * attraction or no neighbour, it ends quietly and the player stays where he is. The table at the
 * end joins the functions with their names, and AllShortcuts hands it out. Nothing is remembered
 * here between two runs.
 */
#include "Server/Tests/Shortcuts.h"

#include "Engine/Tasks/Await.h"
#include "Features/CityTour/Ways/Entry/UICityTourEntryCellPresenter.h"
#include "Features/CreatorStudio/Studio/CreatorStudioBridgePanelOpener.h"
#include "Features/LiveOps/Events/Panel/EventPanelOpener.h"
#include "Features/LiveOps/Season/Missions/DailyMissionPanelOpener.h"
#include "Features/MapEditor/Editing/Entry/PlayMapEditorStarter.h"
#include "Features/Profiles/Visits/SomeoneVillageBuildingRouter.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/Showcase/Rating/Visit/UICityRatingBarPresenter.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Openers/BuildMode.h"
#include "Game/Openers/Buildings.h"
#include "Game/Openers/CityTours.h"
#include "Game/Openers/PlayMaps.h"
#include "Game/Openers/Players.h"
#include "Game/Openers/VillageModes.h"
#include "Model/Records/Cities/CityRatingRecommendListRecord.h"
#include "Model/Records/Village/GiftRecords.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Network/World/CellSimpleRepo.h"
#include "Network/World/FillSpecialBlockApi.h"
#include "Protocol/Entities/User.pb.h"
#include "Protocol/Services/WorldService.pb.h"
#include "Server/Tests/HastyPlayer.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

// Filters a list of its own, so the record keeps its attractions whatever is erased here. The
// result may be empty, and those who pick from it look first.
Model::SegmentList RunningAttractions() {
    Model::SegmentList running = Services().Resolve<Model::VillageRecord>().SegmentRecordSet.Attractions();
    std::erase_if(running, [](const auto& attraction) { return !attraction->IsRunning(); });
    return running;
}

Task<> GoToSite(Dice& dice) {
    const Model::SegmentList sites =
        Services().Resolve<Model::VillageRecord>().SegmentRecordSet.SelectUnderConstruction();
    // The dice get a list only if there is something in it. A village without a site makes this a
    // shortcut to nowhere, which is no error.
    if (!sites.empty()) co_await Services().Resolve<IMyVillageBuildingRouter>().RouteAsync(dice.PickFrom(sites)->Guid);
}

Task<> Renovate(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (!attractions.empty())
        co_await Services().Resolve<IRenovationBuildEnterFlow>().EnterAsync(dice.PickFrom(attractions));
}

Task<> PlacePipos(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (attractions.empty()) co_return;
    const auto attraction = dice.PickFrom(attractions);
    // A reference into the record and no copy: the mannequins that already stand in the chosen
    // attraction are looked up by its Guid and given to the mode along with it.
    const auto& placed = Services().Resolve<Model::VillageRecord>().PipoMannequinRecordSet;
    co_await Services().Resolve<IBuildModeStarter>().StartAttractionPipoPlacementModeAsync(attraction,
                                                                                           placed[attraction->Guid]);
}

Task<> EditVillage(Dice& dice) {
    const Model::SegmentList attractions = RunningAttractions();
    if (!attractions.empty())
        co_await Services().Resolve<IVillageEditModeStarter>().StartAsync(dice.PickFrom(attractions)->Guid);
}

Task<> Walk(Dice&) {
    // Not a coroutine, since there is nothing to wait for. The button is looked for first, as
    // other screens may not show it, and then nothing is tapped.
    if (Fingers::Find("Walk")) Fingers::Tap("Walk");
    return {};
}

// Goes through the square of 5 by 5 cells around the own one and leaves out the middle, which
// makes 24. For a village at (10, 10) they run from (8, 8) to (12, 12), with z changing fastest.
std::vector<GCell2> CellsAround(const GCell2& own) {
    constexpr int distance = 2;
    std::vector<GCell2> cells;
    for (int x = -distance; x <= distance; ++x) {
        for (int z = -distance; z <= distance; ++z) {
            // False only where both are 0, which is the own cell. Cells in the same row or column
            // stay in.
            if (x || z) cells.emplace_back(own.X.GetValue() + x, own.Z.GetValue() + z);
        }
    }
    return cells;
}

Task<std::vector<Mid>> FindNeighbours() {
    auto& cells = Services().Resolve<Network::ICellSimpleRepo>();
    const std::vector<GCell2> around = CellsAround(Services().Resolve<Model::VillageRecord>().CellAddress().Coord);
    // The answer itself is not used. Asking comes first so that the loop below can read the cells
    // from the cache, where any age will do.
    co_await cells.GetAsync(around);
    std::vector<Mid> neighbours;
    for (const GCell2& cell : around) {
        const auto* known = cells.TryGetCached(cell, Network::ICellSimpleRepo::Age::Any);
        // A cell may be unknown or have no owner, and both are passed over. So there are at most
        // 24 neighbours, in the order of the cells, and perhaps none.
        if (known && known->Owner) neighbours.emplace_back(known->Owner->mid());
    }
    co_return neighbours;
}

// Looks in the world of the own village, so it suits neighbours from there. The task of the
// service is handed on as it is, with its answer whether the visit came about; the callers here do
// not look at it.
Task<bool> Visit(Mid neighbour) {
    const WorldId world = Services().Resolve<Model::VillageRecord>().CellAddress().WorldId;
    return Services().Resolve<IImmediatelyVillageVisitService>().CheckAndGoAsync(neighbour, world, {}, ResetUI::Yes);
}

Task<> VisitNeighbour(Dice& dice) {
    const std::vector<Mid> neighbours = co_await FindNeighbours();
    if (!neighbours.empty()) co_await Visit(dice.PickFrom(neighbours));
}

// Asks one neighbour after another and stops at the first whose list of attractions is not empty,
// so the order of the cells decides and not the dice. In the worst case that is one request for
// each neighbour, and then there is no value.
Task<std::optional<Mid>> FindWhoeverWantsGifts() {
    auto& gifts = Services().Resolve<Network::IFillSpecialBlockApi>();
    for (const Mid& neighbour : co_await FindNeighbours()) {
        const auto answer = co_await gifts.GetSendingGiftAvailableAttractionsAsync(neighbour);
        if (!answer.Response->segmentguidbyteslist().empty()) co_return neighbour;
    }
    co_return std::nullopt;
}

// To an attraction that lacks blocks.
Task<> BringGifts(Dice&) {
    const std::optional<Mid> neighbour = co_await FindWhoeverWantsGifts();
    if (!neighbour) co_return;
    co_await Visit(*neighbour);
    // The server tells of them a little later.
    co_await Delay(1);
    // Looked at only after the visit and the delay, for both the wishes and the village are those
    // of the place where the player now stands.
    const auto& wishes = Services().Resolve<Model::SendSpecialBlockGiftAvailableRecord>();
    const auto village = Services().Resolve<Model::ISomeoneVillageVisitInfoProvider>().VillageRecord();
    // There is no village of someone else if the visit failed or he has left again in the
    // meantime.
    if (!village) co_return;
    for (const auto& attraction : village->SegmentRecordSet.Attractions()) {
        // The first attraction that is among the wishes ends the search. If none is, the player
        // just stays in the village.
        if (!wishes.Contains(attraction->Guid)) continue;
        co_return co_await Services().Resolve<ISomeoneVillageBuildingRouter>().RouteAsync(attraction->Guid);
    }
}

// Of the panel that is open, as far as it has one there.
template <class Control>
Control* FindInPanel(const char* path) {
    // Each step may come to nothing: no active panel, no such path below it, no such control below
    // that place. All of them give null, so callers need to check only once.
    const SceneObject* panel = Services().Resolve<Framework::PanelStack>().GetActivePanel();
    const Transform* place = panel ? panel->GetTransform().Find(path) : nullptr;
    return place ? place->Owner().GetComponentInChildren<Control>() : nullptr;
}

Task<> ChooseTour(Dice&) {
    co_await Services().Resolve<ICityTourEntryPanelOpener>().OpenAsync();
    if (auto* village = FindInPanel<UICityTourEntryCellPresenter>("Content")) village->HandleClickCell();
}

Task<> ClimbLadderOfCreators(Dice&) {
    co_await Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync();
    // Searched by name in the scenes and not in the panel, so it may be there but hidden. Only a
    // button that shows is clicked.
    const SceneObject* ladder = Scenes::FindObject("NextReward");
    if (ladder && ladder->IsActiveInHierarchy()) ladder->GetComponent<Button>()->Click();
}

// The last village of a round leads to its results.
Task<> Rate(Dice& dice) {
    auto& ratings = Services().Resolve<CityRatingApiService>();
    // A reference, so that the loop below sees the slot move on with each rating. With a copy it
    // would rate the same slot over and over.
    const auto& list = Services().Resolve<Model::CityRatingRecommendListRecord>();
    co_await ratings.UpdateCityRatingRecommendListAsync();
    // Rounds have three slots, and this stops before the third. From slot 3 it rates 3 and 4 and
    // halts at 5, as 5 % 3 is 2; from slot 5 it rates nothing. The player is then left to give the
    // last rating by hand.
    while (!list.IsRatingCompleted() && list.CurrentSlotToRate().GetValue() % 3 != 2) {
        co_await ratings.RateCityAsync(list.CurrentSlotToRate(), CityRatingScore::Three);
    }
    co_await Services().Resolve<CityRatingPanelOpener>().OpenAsync();
    auto* start = FindInPanel<Button>("Content/Body/Start");
    // With every village rated there is no question to wait for, even if the button is there.
    if (!start || list.IsRatingCompleted()) co_return;
    start->Click();
    // The question comes after the welcome.
    UICityRatingBarPresenter* faces = nullptr;
    // Looks once a second and gives up after 20, so a bar that does not come cannot hold up the
    // test for ever.
    for (int seconds = 0; !faces && seconds < 20; ++seconds) {
        co_await Delay(1);
        faces = FindInPanel<UICityRatingBarPresenter>("Safe/Bar");
    }
    // The names of the faces count from 1, so a roll of 0 takes Face1 and a roll of 4 takes Face5.
    if (faces) faces->Select(Scenes::FindObject("Face" + std::to_string(1 + dice.Pick(5))));
}

// By the studio he makes games himself.
Task<> EditPlayMap(Dice& dice) {
    // Without a game of his own there is nothing to edit, and the studio opens on its tab for
    // games instead. Both ways hand on the task of the opener, so the caller waits for that one.
    const auto maps = Services().Resolve<Model::PlayMapInfoRecordSet>().List();
    if (maps.empty()) {
        return Services().Resolve<CreatorStudioBridgePanelOpener>().OpenAsync(CreatorStudioTab::PlayMaps);
    }
    return Services().Resolve<PlayMapEditorStarter>().EnterAsync(*dice.PickFrom(maps), PlayMapEditorStartOption::None);
}

// Awaits the flow instead of returning its task, so whatever it yields is dropped and the type
// fits the table.
Task<> TakePicture(Dice&) {
    co_await Services().Resolve<ITakeRepresentativeImageFlow>().RunAsync(RepresentativeImageSlotType::Representative);
}

// Entries are plain function pointers. The lambdas turn into such pointers only because they
// capture nothing, so a new one has to find all it needs through Services() or the dice.
constexpr Shortcut shortcuts[] = {
    {"a site", &GoToSite},
    {"a renovation", &Renovate},
    {"Pipos in an attraction", &PlacePipos},
    {"the village editor", &EditVillage},
    {"a walk", &Walk},
    {"a neighbour", &VisitNeighbour},
    {"a neighbour's attraction", &BringGifts},
    {"the editor of games", &EditPlayMap},
    {"the landmark", [](Dice&) { return Services().Resolve<IGoToMySignatureBuildingService>().GoAsync(0.5f); }},
    {"a tour", &ChooseTour},
    {"ratings", &Rate},
    {"events", [](Dice&) { return Services().Resolve<EventPanelOpener>().OpenAsync(std::nullopt); }},
    {"the square", [](Dice&) { return Services().Resolve<IPlaySquareOpener>().OpenAsync({}); }},
    {"a picture", &TakePicture},
    {"the creators' challenge", [](Dice&) { return Services().Resolve<ICreatorChallengeFlow>().StartAsync(true); }},
    {"the creators' grades", &ClimbLadderOfCreators},
    {"the season's pass", [](Dice&) { return Services().Resolve<DailyMissionPanelOpener>().OpenAsync(); }},
};

}

// The table lives as long as the program, so the span may be kept.
std::span<const Shortcut> AllShortcuts() { return shortcuts; }

}
