#pragma once

#include "Engine/Rooms/SyncCollection.h"

namespace Nimb::Game {

// Hands on all entries, and from now on whatever becomes of them. A removed one is as if it had never been set.
template <class Key, class Value, class Apply>
Subscription FollowEntries(SyncDictionary<Key, Value>& dictionary, Apply apply) {
    for (const auto& [key, value] : dictionary.Entries()) apply(key, value);
    return dictionary.Changed.Subscribe([apply](SyncOperation operation, const Key& key, const Value& value) {
        apply(key, operation == SyncOperation::Remove ? Value() : value);
    });
}

}
