#pragma once

#include <optional>
#include <set>

#include "Features/Production/Fwd.h"
#include "Game/Previews/Bubbles/BuildingBubbles.h"

namespace Nimb::Game {

// Over each shop floats the most important thing that there is to say of it.
class ShopBubbles {
public:
    // The most important one first.
    enum class BubbleType { Collect, PlaceablePipo, Upgrade, NotWorking };
    using Segment = std::shared_ptr<SegmentRecord>;
    using OnClick = std::function<void(const Segment& shop, BubbleType type)>;

    ShopBubbles(Container& container, Transform& root, const OnClick& onClick);

    // Instead of what was there. A bubble that stays does not appear anew.
    void Set(const Segment& shop, std::set<BubbleType> types);
    void Remove(SegmentGuid shop, BubbleType type);
    void Clear();

    std::optional<BubbleType> Shown(SegmentGuid shop) const;
    // Null when the shop has nothing to collect.
    UIBlockPieceBubble* FindCoin(SegmentGuid shop) const;
    std::vector<SegmentGuid> ShopsWithCoins() const { return Of(BubbleType::Collect).Buildings(); }

private:
    struct Entry {
        Segment Shop;
        std::set<BubbleType> Types;
    };
    using Bubbles = BuildingBubbles<UISegmentBubble>;

    Bubbles& Of(BubbleType type) { return _bubbles[static_cast<std::size_t>(type)]; }
    const Bubbles& Of(BubbleType type) const { return _bubbles[static_cast<std::size_t>(type)]; }
    void Change(Entry& entry, std::set<BubbleType> types);

    const OnClick _onClick;
    std::vector<Bubbles> _bubbles;
    Dictionary<SegmentGuid, Entry> _shops;
};

}
