#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "Base/Geometry/Zone.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Tasks/FrameTime.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Empty places have ground, but nobody knows yet what stands on them. Invisible ones keep all that they have for a
// while.
enum class CellState { Empty, Visible, Invisible };

// Remembers how far each place of the world is, and which one is to go next.
template <class Place>
class PlaceMarker {
public:
    std::optional<CellState> TryGetState(const Place& place) const {
        const Entry* entry = _places.Find(place);
        return entry ? std::optional(entry->State) : std::nullopt;
    }
    bool IsVisible(const Place& place) const { return TryGetState(place) == CellState::Visible; }
    bool Contains(const Place& place) const { return _places.ContainsKey(place); }
    bool CanBeShown(const Place& place) const {
        return TryGetState(place) == CellState::Invisible && !IsExceededStoreTime(place);
    }
    bool IsExceededStoreTime(const Place& place) const {
        const Entry* entry = _places.Find(place);
        return entry && entry->HideTime && Time::UnscaledNow() > *entry->HideTime + _maxStoreTime;
    }

    void MarkAsEmpty(const Place& place) { _places.Set(place, {CellState::Empty, {}}); }
    // It leaves the order of those that are hidden, or a place in sight would be destroyed in time.
    void MarkAsVisible(const Place& place) {
        _places.Set(place, {CellState::Visible, {}});
        std::erase(_hidingOrder, place);
    }
    void MarkAsInvisible(const Place& place) {
        _places.Set(place, {CellState::Invisible, Time::UnscaledNow()});
        std::erase(_hidingOrder, place);
        _hidingOrder.push_back(place);
    }
    void Remove(const Place& place) {
        std::erase(_hidingOrder, place);
        _places.Remove(place);
    }

    std::vector<Place> CollectExcept(const std::vector<Place>& places) const {
        std::vector<Place> others;
        for (const auto& [place, entry] : _places) {
            if (std::ranges::find(places, place) == places.end()) others.push_back(place);
        }
        return others;
    }
    // A place that was hidden for too long, or the oldest one when there are too many. It stays known until it is
    // removed.
    std::optional<Place> TryCollectGarbage() {
        if (_hidingOrder.empty()) return std::nullopt;
        const Place oldest = _hidingOrder.front();
        if (!IsExceededStoreTime(oldest) && _hidingOrder.size() <= _maxStorage) return std::nullopt;
        _hidingOrder.erase(_hidingOrder.begin());
        _places.At(oldest).HideTime.reset();
        return oldest;
    }

private:
    static constexpr std::size_t _maxStorage = 100;
    // In seconds.
    static constexpr double _maxStoreTime = 300;

    struct Entry {
        CellState State = CellState::Empty;
        std::optional<double> HideTime;
    };

    Dictionary<Place, Entry> _places;
    // Those that were hidden first stand first.
    std::vector<Place> _hidingOrder;
};

using CellMarker = PlaceMarker<FCell2>;
using VillageExploreMarker = PlaceMarker<FZone2>;

}
