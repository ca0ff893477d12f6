#pragma once

#include <algorithm>
#include <memory>
#include <vector>

namespace Nimb::Game {

// One above the highest in the list. Ids are never given to others while they are in use.
template <class Item, class Owner, class Key>
Key NextId(const std::vector<std::shared_ptr<Item>>& items, Key Owner::* id, int first = 0) {
    int next = first;
    for (const auto& item : items) next = std::max(next, ((*item).*id).GetValue() + 1);
    return Key(next);
}

}
