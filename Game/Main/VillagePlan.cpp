/*
 * Draws the village as a flat map of colored rectangles, next to a text with the player's figures.
 * AddVillagePlan puts a backdrop, a background and the text into the scene, then AddPlan lays out
 * a square ground and AddBuilding places one image on it for each segment. The records are read
 * once while this is built, so later changes to them do not reach what is already drawn.
 */
#include "Game/Main/VillagePlan.h"

#include "Base/Geometry/Cell.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Engine/Objects/Scene.h"
#include "Framework/System/SystemServiceContainer.h"
#include "Game/Title/Backdrop.h"
#include "Model/Records/RecordCollection.h"

namespace Nimb::Game {

namespace {

// Types without a case of their own share the last color, so a building of a new type is still
// drawn.
Color ColorOf(BuildingType type) {
    switch (type) {
        case BuildingType::Special: return {0.95f, 0.55f, 0.35f, 1};
        case BuildingType::Residence: return {0.98f, 0.82f, 0.5f, 1};
        case BuildingType::Shop: return {0.45f, 0.68f, 0.9f, 1};
        default: return {0.6f, 0.8f, 0.5f, 1};
    }
}

void AddBuilding(const SegmentRecord& segment, Transform& ground, float chunk) {
    const CChunkRect& place = segment.Rect;
    UIImage& image = Controls::AddImage(segment.BuildingKey.ToString(), ground, ColorOf(segment.BuildingType()));
    image.CornerRadius = chunk / 2;
    RectTransform& rectangle = image.Rectangle();
    // With both anchors and the pivot at the zero corner of the ground, a position is just the
    // first chunk times the size of a chunk.
    rectangle.SetAnchorMin(Vector2::Zero);
    rectangle.SetAnchorMax(Vector2::Zero);
    rectangle.SetPivot(Vector2::Zero);
    rectangle.SetAnchoredPosition(Vector2{place.Min.X.GetValue() * chunk, place.Min.Z.GetValue() * chunk});
    // Two units less than the full size leave a gap between neighbors: 2 by 3 chunks of 9 become
    // 16 by 25 instead of 18 by 27.
    rectangle.SetSizeDelta(Vector2{place.Size.X.GetValue() * chunk - 2, place.Size.Z.GetValue() * chunk - 2});
}

void AddPlan(const VillageRecord& village, Transform& parent) {
    constexpr float chunk = 9;
    const float side = chunk * static_cast<float>(CellShape::Width.GetValue());
    UIImage& ground = Controls::AddImage("Ground", parent, {0.86f, 0.93f, 0.78f, 1});
    // Both anchors are the same point, so the size delta below is the whole size and does not grow
    // with the parent.
    ground.Rectangle().SetAnchorMin({0.62f, 0.5f});
    ground.Rectangle().SetAnchorMax({0.62f, 0.5f});
    ground.Rectangle().SetSizeDelta({side, side});
    for (const auto& segment : village.SegmentRecordSet) AddBuilding(*segment, ground.GetTransform(), chunk);
}

std::string Describe(const RecordCollection& records) {
    const SegmentRecordSet& buildings = records.VillageRecord.SegmentRecordSet;
    const auto line = [](const std::string& name, const auto& value) { return name + ": " + value + "\n"; };
    const auto amount = [&](ItemCurrencyType currency) {
        return std::to_string(WalletRecordUtils::GetAmount(records.Wallet, currency));
    };
    const auto count = [](const SegmentList& list) { return std::to_string(list.size()); };
    // The labels are not the names in the records: Coins shows the amount of GreenEssence.
    return line("Player", records.User.Name) + line("Level", records.User.Level.ToString()) +
           line("Houses", count(buildings.Residences())) + line("Shops", count(buildings.Shops())) +
           line("Attractions", count(buildings.Attractions())) + line("Coins", amount(ItemCurrencyType::GreenEssence)) +
           line("Crystals", amount(ItemCurrencyType::Crystal));
}

}

void AddVillagePlan(Scene& scene) {
    Container& container = scene.GetContainer();
    RectTransform& root = AddBackdrop(container.Resolve<Framework::SystemServiceContainer>(), "Village");
    // Added before the text and the plan, because earlier siblings lie behind later ones.
    Controls::AddImage("Background", root, Theme::Current().Background).Sprite = nullptr;
    const auto& records = container.Resolve<RecordCollection>();
    UIText& text = Controls::AddText("Village", root, Describe(records), Controls::TextRole::Large);
    text.Rectangle().SetOffsetMin({60, 60});
    text.Rectangle().SetOffsetMax({-60, -60});
    AddPlan(records.VillageRecord, root);
}

}
