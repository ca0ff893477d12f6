#pragma once

#include "Base/Types/StrongType.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Base {

// Keys count by their number alone.
template <IIntLike Key, class Value>
class IntLikeDictionary {
public:
    explicit IntLikeDictionary(int capacity = 0) { _dict.Reserve(static_cast<std::size_t>(capacity)); }

    // Throws a KeyNotFoundException for a missing key.
    const Value& operator[](const Key& key) const { return _dict.At(key.GetValue()); }
    void Set(const Key& key, Value value) { _dict.Set(key.GetValue(), std::move(value)); }
    const Value* TryGetValue(const Key& key) const { return _dict.Find(key.GetValue()); }

private:
    Dictionary<int, Value> _dict;
};

}
