/*
 * Lets one list cell show a changing number of items, made from one original and kept for reuse.
 * Init() sets how many are active and has the items brought to that count; the enumerator then
 * hands out the active ones. It relies on at least that many items being there.
 */
#pragma once

#include <ranges>

#include "Framework/Looks/Lists/SceneObjectUtils.h"

namespace Nimb::Framework {

// The base of list cells that hold a page of items each.
template <class T>
class UIElementListViewPageGroupItem : public Component {
public:
    int ItemCount() const { return static_cast<int>(_items.size()); }
    int ActiveCount() const { return _activeCount; }

    void Init(int count) {
        _activeCount = count;
        SceneObjectUtils::ReallocateItemToGivenCount<T>(_container, &GetTransform(), *_itemOriginal, _items, count);
    }
    // Walks over the first of them, as many as are active.
    auto GetActiveItemEnumerator() const {
        // The numbers have no end of their own, so the active count stops them: with 3 active it
        // yields items 0, 1 and 2. The view is lazy and holds this, so it must not outlive the
        // cell.
        return std::views::iota(0) | std::views::take_while([this](int index) { return index < _activeCount; }) |
               std::views::transform([this](int index) -> T& { return *_items[static_cast<std::size_t>(index)]; });
    }

    void OnDestroy() override { SceneObjectUtils::Destroy(_items); }
    static void Describe(ComponentRecord<UIElementListViewPageGroupItem>& record) {
        record.Field("_itemOriginal", &UIElementListViewPageGroupItem::_itemOriginal);
        record.Inject(&UIElementListViewPageGroupItem::_container);
    }

private:
    Handle<T> _itemOriginal;
    Container* _container = nullptr;
    int _activeCount = 0;
    std::vector<Handle<T>> _items;
};

}
