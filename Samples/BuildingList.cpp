/*
 * Fills a centred grid with cards of buildings from the building table. The same template makes
 * both screens: one with still snapshots, one with live previews that rotate. Each card is an
 * image that holds a smaller preview, which loads its building by key.
 */
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Stages/PreviewSelfRotateBehaviour.h"
#include "Samples/GameScreens.h"

// As many buildings as a screen takes, as lists show them and as models that turn.
namespace Nimb::Samples {

using namespace Engine::Controls;
using namespace Game;

namespace {

enum class Models { Still, Turning };

void AddBuilding(Transform& list, Container& container, const BuildingKey& key, Models models) {
    UIImage& card = AddImage(key.ToString(), list, Color(0.88f, 0.93f, 0.96f));
    card.CornerRadius = 24;
    SceneObject& view = AddRectangle("Preview", card.GetTransform()).Owner();
    view.GetRectTransform().SetSizeDelta({-24, -75});
    view.AddComponent<RawImage>();
    auto& preview = InstantiateComponent2<BuildingPreviewImage>(container, view);
    // Only still cards ask for a snapshot; the turning ones get the rotating behaviour on the same
    // object further down.
    preview.Option() = {.ActiveSegmentSkin = true, .IsSnapshot = models == Models::Still};
    preview.LoadBuilding(key);
    if (models == Models::Turning) InstantiateComponent2<PreviewSelfRotateBehaviour>(container, view);
}

// The kind is a template argument, so that each variant is a plain function whose address can be
// registered.
template <Models models>
void ShowBuildings(Container& container) {
    constexpr int most = 20;
    const auto& layers = container.Resolve<Framework::UILayerManager>();
    RectTransform& list = AddImage("List", layers[Framework::UILayerType::Panel], Color(1, 0.99f, 0.97f)).Rectangle();
    auto& grid = list.Owner().AddComponent<GridLayoutGroup>();
    grid.CellSize = {250, 240};
    grid.Spacing = {20, 20};
    grid.ChildAlignment = Alignment::MiddleCenter;
    const auto& buildings = container.Resolve<Data::BuildingTable>();
    const std::vector<const Data::BuildingInfo*> rows = buildings.Iterate();
    // Counts the cards made, not the rows visited, and starts over at the end of the table: with 8
    // suitable rows, 20 cards show four of them three times and the others twice. The loop ends
    // only if at least one row is not an attraction.
    for (std::size_t i = 0; list.ChildCount() < most; i = (i + 1) % rows.size()) {
        // What attractions look like is up to their builders.
        if (!BuildingKeyUtils::IsAttraction(rows[i]->BuildingKey))
            AddBuilding(list, container, rows[i]->BuildingKey, models);
    }
}

const RegisterGameScreens buildingList("building-list", &ShowBuildings<Models::Still>);
const RegisterGameScreens turningBuildings("building-list-turning", &ShowBuildings<Models::Turning>);

}

}
