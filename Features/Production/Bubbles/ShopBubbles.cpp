/*
 * Remembers for each shop all that could be said of it and shows only the first. Set and Remove
 * both end in Change, which compares the bubble shown before with the one due now and touches the
 * pools only when they differ.
 */
#include "Features/Production/Bubbles/ShopBubbles.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Game/Previews/Bubbles/UIBlockPieceBubble.h"
#include "Game/Previews/Bubbles/UISegmentBubble.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

ShopBubbles::ShopBubbles(Container& container, Transform& root, const OnClick& onClick) : _onClick(onClick) {
    // In the order of BubbleType, whose value is the index that Of uses; a new type needs its name
    // at the same place.
    for (const char* name : {"CoinBubble", "PlaceablePipoBubble", "UpgradeBubble", "NotWorkingBubble"}) {
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>(name);
        _bubbles.emplace_back(SceneObjectPool(container, *original.GetComponent<UISegmentBubble>()), root);
    }
}

void ShopBubbles::Set(const Segment& shop, std::set<BubbleType> types) {
    Entry& entry = *_shops.TryAdd(shop->Guid, {}).first;
    entry.Shop = shop;
    Change(entry, std::move(types));
}

void ShopBubbles::Remove(SegmentGuid shop, BubbleType type) {
    Entry* entry = _shops.Find(shop);
    if (!entry) return;
    auto types = entry->Types;
    // What ranked below may now appear: {Collect, NotWorking} without Collect shows NotWorking.
    types.erase(type);
    Change(*entry, std::move(types));
}

void ShopBubbles::Change(Entry& entry, std::set<BubbleType> types) {
    // Has to be read before the types are replaced, or there would be nothing to compare.
    const std::optional<BubbleType> before = Shown(entry.Shop->Guid);
    entry.Types = std::move(types);
    const std::optional<BubbleType> now = Shown(entry.Shop->Guid);
    if (now == before) return;
    if (before) Of(*before).Return(entry.Shop->Guid);
    if (!now) return;
    Of(*now).Show(entry.Shop).OnClick = [this, type = *now](const Segment& shop) { _onClick(shop, type); };
    // Finds a coin only if Collect is what has just appeared.
    if (UIBlockPieceBubble* coin = FindCoin(entry.Shop->Guid)) coin->PlayStart();
}

void ShopBubbles::Clear() {
    for (Bubbles& bubbles : _bubbles) bubbles.ReturnAll();
    _shops = {};
}

std::optional<ShopBubbles::BubbleType> ShopBubbles::Shown(SegmentGuid shop) const {
    const Entry* entry = _shops.Find(shop);
    // The set is sorted by the enum, so its first element is the most important.
    return entry && !entry->Types.empty() ? std::optional(*entry->Types.begin()) : std::nullopt;
}

UIBlockPieceBubble* ShopBubbles::FindCoin(SegmentGuid shop) const {
    const UISegmentBubble* bubble = Of(BubbleType::Collect).Find(shop);
    return bubble ? bubble->GetComponent<UIBlockPieceBubble>() : nullptr;
}

}
