#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Data/Preferences/BlockFavoriteRegistry.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Observable.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

// Whether the player is choosing what the bar holds.
class BlockFavoriteState : public Object {
public:
    ObservableValue<bool>& EditMode() { return _editMode; }
    void SetEditMode(bool isEdited) { _editMode.Set(isEdited); }

private:
    ObservableValue<bool> _editMode;
};

// The bar of blocks at hand. It is kept with the account, and each change is told.
class BlockFavoriteService : public Object {
public:
    explicit BlockFavoriteService(BlockFavoriteRegistry& favorites) : _favorites(favorites) {}

    Event<int, BlockKey> OnAdd;
    // With the slot that the block had. Those behind it have moved up.
    Event<int> OnRemove;
    Event<> OnReplaceAll;

    bool Has(BlockKey key) const { return _favorites.Contains(key); }
    bool IsFull() const { return _favorites.Count() >= BlockFavoriteRegistry::SlotCount; }
    std::optional<BlockKey> TryGet(int index) const;
    std::vector<BlockKey> GetAll() const { return {_favorites.begin(), _favorites.end()}; }

    // Does nothing when there is no slot left.
    void Add(BlockKey key);
    bool Remove(BlockKey key);
    void RemoveAt(int index);
    void ClearAll();

private:
    BlockFavoriteRegistry& _favorites;
};

}
