#pragma once

#include <limits>
#include <ranges>
#include <vector>

#include "Base/Records/KeyAndAmount.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Dictionary.h"
#include "Model/Records/Fwd.h"
#include "Model/Records/Wire/ProtoList.h"

// How many of each item the player has. Only what the server reports changes them.
namespace Nimb::Model {

[[noreturn]] void ThrowNoItem(const std::string& key);
[[noreturn]] void ThrowNegativeAmount(const std::string& key);

template <class Key>
class InventoryBase {
public:
    using Items = Dictionary<Key, int>;

    InventoryBase() = default;
    explicit InventoryBase(Items items) : _data(std::move(items)) { CountAll(); }

    const Items& Data() const { return _data; }
    int TotalCount() const { return _totalCount; }
    auto begin() const { return _data.begin(); }
    auto end() const { return _data.end(); }

    // 0 for what the player does not have.
    int operator[](const Key& key) const {
        const int* amount = _data.Find(key);
        return amount ? *amount : 0;
    }
    void Set(const Key& key, int amount) {
        _totalCount += amount - (*this)[key];
        if (amount < 1) {
            _data.Remove(key);
        } else {
            _data.Set(key, amount);
        }
    }

    // Also true for an entry that has come to nothing, as Put leaves it.
    bool HasItem(const Key& key) const { return _data.ContainsKey(key); }
    bool CheckAmount(const Key& key, int minimumAmount) const { return (*this)[key] >= minimumAmount; }
    template <std::ranges::input_range Keys>
    bool CheckAmount(const Keys& keys, int minimumAmount) const {
        return GetTotalItemAmounts(keys) >= minimumAmount;
    }
    template <std::ranges::input_range Keys>
    int GetTotalItemAmounts(const Keys& keys) const {
        int total = 0;
        for (const Key& key : keys) total += (*this)[key];
        return total;
    }

    void Put(const Key& key, int amount) {
        _data[key] += amount;
        _totalCount += amount;
    }
    // Takes one away. Throws a KeyNotFoundException when there is none, and an Exception for an entry without any.
    void Take(const Key& key) {
        const int* amount = _data.Find(key);
        if (!amount) ThrowNoItem(key.ToString());
        if (*amount < 1) ThrowNegativeAmount(key.ToString());
        Set(key, *amount - 1);
    }
    // All that was there goes.
    void DebugReplace(Items items) {
        _data = std::move(items);
        CountAll();
    }

private:
    void CountAll() {
        _totalCount = 0;
        for (const auto& [key, amount] : _data) _totalCount += amount;
    }

    Items _data;
    int _totalCount = 0;
};

// For every kind of inventory below. Throws an ArgumentException for a key that comes twice.
template <class Key>
Dictionary<Key, int> UnmarshalItems(const ProtoList<Protocol::ProtoItemInventoryInfo>& items);

class SpecialBlockInventory : public InventoryBase<BlockKey> {
public:
    using InventoryBase::InventoryBase;
    explicit SpecialBlockInventory(const Protocol::ProtoInventoryInfo& inventory);

    // As the inventory's screen shows them.
    std::vector<BlockKeyAndAmount> GetBlockKeyAndAmountBySlot() const { return {begin(), end()}; }
};

class MannequinBlockInventory : public InventoryBase<BlockKey> {
public:
    using InventoryBase::InventoryBase;
    explicit MannequinBlockInventory(const Protocol::ProtoInventoryInfo& inventory);
};

// Keeps its items in slots, each of which holds so many of one kind.
class FunctionalItemInventory : public InventoryBase<FunctionalItemKey> {
public:
    static constexpr int Unlimited = std::numeric_limits<int>::max();

    explicit FunctionalItemInventory(int functionalItemStackMaxCount = Unlimited)
        : _functionalItemStackMaxCount(functionalItemStackMaxCount) {}
    FunctionalItemInventory(const Protocol::ProtoInventoryInfo& inventory, int functionalItemStackMaxCount);

    int CalculateSlotCount(int amount) const;
    int SlotCount() const;
    std::vector<FunctionalItemKeyAndAmount> GetItemKeyAndAmountBySlot() const;

private:
    int _functionalItemStackMaxCount;
};

class CostumeItemInventory : public InventoryBase<CostumeItemKey> {
public:
    using InventoryBase::InventoryBase;
    explicit CostumeItemInventory(const Protocol::ProtoInventoryInfo& inventory);
};

class BadgeInventory : public InventoryBase<BadgeKey> {
public:
    using InventoryBase::InventoryBase;
    explicit BadgeInventory(const Protocol::ProtoInventoryInfo& inventory);

    void SetAcquireTime(BadgeKey key, UtcTime time) { _acquireTime.Set(key, time); }
    // Zero when it is not known.
    UtcTime GetAcquireTime(BadgeKey key) const;

private:
    Dictionary<BadgeKey, UtcTime> _acquireTime;
};

class ProfileCardBackgroundInventory : public InventoryBase<ProfileCardBackgroundKey> {
public:
    using InventoryBase::InventoryBase;
    explicit ProfileCardBackgroundInventory(const Protocol::ProtoInventoryInfo& inventory);
};

}
