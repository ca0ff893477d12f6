/*
 * Keeps entries in one buffer and finds them through buckets, each holding the number of the first
 * entry in a chain linked by Next. Adding in parallel takes a slot, fills it and only then swaps
 * it in as the head of its chain, so whoever follows a chain meets finished entries. Removing
 * unlinks entries and leaves their slots for Add to use again. Once the table is made, only Add
 * and Clear change the number of buckets, so chains just grow longer while threads add in
 * parallel.
 */
#pragma once

#include <atomic>
#include <bit>
#include <cstdint>
#include <functional>
#include <span>
#include <utility>
#include <vector>

#include "Engine/Jobs/NativeArray.h"
#include "Engine/Jobs/SegmentedBuffer.h"

namespace Nimb::Engine {

// What both native maps keep their entries in. Several threads can add at once; all else needs the table for itself.
template <class Key, class Value>
class HashTable {
    static constexpr int None = -1;
    // Marks a slot that is in no chain. It must differ from None, which the last entry of a chain
    // carries, or ForEach and Grow would skip live entries.
    static constexpr int Removed = -2;

    struct Entry {
        Key EntryKey;
        Value EntryValue;
        // The next entry of the same bucket.
        int Next;
    };

public:
    explicit HashTable(int capacity) : _capacity(capacity), _entries(capacity) { MakeBuckets(capacity); }

    int Count() const { return _entries.Count() - _removedCount; }
    int Capacity() const { return std::max(_capacity, _entries.Count()); }
    void Clear() {
        const int count = _entries.Count();
        _entries.Clear();
        _free.clear();
        _removedCount = 0;
        // Parallel adding can outrun the buckets, so the next filling gets at least one for each
        // slot used in the last.
        if (count > BucketCount()) return MakeBuckets(count);
        std::ranges::fill(_buckets, None);
    }

    const Key& KeyAt(int entry) const { return _entries[entry].EntryKey; }
    Value& ValueAt(int entry) const { return _entries[entry].EntryValue; }

    // The first entry of a key, or a negative number.
    int Find(const Key& key) const { return FindFrom(key, Bucket(key), None); }
    // The next entry of the same key, or a negative number.
    int FindNext(int entry) const { return FindFrom(KeyAt(entry), _entries[entry].Next, None); }

    void Add(const Key& key, const Value& value) {
        // Growing replaces the buckets and the free list is a plain vector, which is why both are
        // used here and not in the parallel methods.
        if (Count() >= BucketCount()) Grow();
        if (_free.empty()) return AddParallel(key, value);
        const int entry = _free.back();
        _free.pop_back();
        --_removedCount;
        _entries[entry] = {key, value, None};
        Link(entry);
    }

    void AddParallel(const Key& key, const Value& value) {
        const int entry = _entries.Append();
        _entries[entry] = {key, value, None};
        Link(entry);
    }
    void AddRangeParallel(std::span<const std::pair<Key, Value>> values) {
        if (values.empty()) return;
        // Takes consecutive slots for the whole range in one step, then links them one by one.
        int entry = _entries.Append(static_cast<int>(values.size()));
        for (const auto& [key, value] : values) {
            _entries[entry] = {key, value, None};
            Link(entry++);
        }
    }

    // Whether the key was not there yet. When two threads add it at once, one of them wins.
    bool TryAddParallel(const Key& key, const Value& value) {
        std::atomic<int>& bucket = Bucket(key);
        // Remembers the head that was searched, so that a later look need only cover what was put
        // in front of it.
        int seen = bucket;
        if (FindFrom(key, seen, None) >= 0) return false;
        const int entry = _entries.Append();
        _entries[entry] = {key, value, seen};
        // A failed exchange writes the present head into Next, so the entry already points to the
        // right place for the next try.
        while (!bucket.compare_exchange_weak(_entries[entry].Next, entry)) {
            const int first = _entries[entry].Next;
            if (FindFrom(key, first, seen) >= 0) {
                // Another thread added the key first. The slot never got into a chain, so marking
                // it is enough; it does not go to the free list, which threads cannot share, and
                // stays unused until Clear.
                _entries[entry].Next = Removed;
                ++_removedCount;
                return false;
            }
            seen = first;
        }
        return true;
    }

    int Remove(const Key& key) {
        int count = 0;
        std::atomic<int>& bucket = Bucket(key);
        int previous = None;
        for (int entry = bucket; entry >= 0;) {
            // Read first, as unlinking overwrites it.
            const int next = _entries[entry].Next;
            if (KeyAt(entry) == key) {
                // The previous entry stays the same after a removal, so matches in a row are all
                // bridged. In the chain 7, 4, 2, removing 4 makes 7 point to 2.
                if (previous < 0) {
                    bucket = next;
                } else {
                    _entries[previous].Next = next;
                }
                _entries[entry].Next = Removed;
                _free.push_back(entry);
                ++count;
            } else {
                previous = entry;
            }
            entry = next;
        }
        _removedCount += count;
        return count;
    }

    // In the order in which they came, unless some were removed.
    template <class Visit>
    void ForEach(Visit&& visit) const {
        for (int i = 0; i < _entries.Count(); ++i) {
            if (_entries[i].Next != Removed) visit(_entries[i].EntryKey, _entries[i].EntryValue);
        }
    }

    NativeArray<Key> Keys(Allocator allocator) const {
        NativeArray<Key> keys(Count(), allocator);
        // Visits exactly Count() entries, so the array is filled to its end. A key with several
        // entries appears once for each.
        ForEach([&keys, i = 0](const Key& key, const Value&) mutable { keys[i++] = key; });
        return keys;
    }

private:
    // The standard hash of an integer is the integer itself, which alone would crowd few buckets.
    std::atomic<int>& Bucket(const Key& key) const {
        // The highest bits choose the bucket, as the multiplication mixes them best. Where the
        // hash is the integer itself, keys 1, 2 and 3 go to buckets 9, 3 and 13 of 16.
        const std::uint64_t hash = std::hash<Key>{}(key) * 0x9E3779B97F4A7C15ull;
        return _buckets[static_cast<std::size_t>(hash >> _shift)];
    }

    int FindFrom(const Key& key, int entry, int end) const {
        while (entry >= 0 && entry != end && !(KeyAt(entry) == key)) entry = _entries[entry].Next;
        // Reaching the end counts as not found, even when the end is a real entry that was
        // searched before.
        return entry == end ? None : entry;
    }

    void Link(int entry) {
        std::atomic<int>& bucket = Bucket(KeyAt(entry));
        // New entries go to the front, so a chain runs from the latest linked to the earliest.
        _entries[entry].Next = bucket;
        while (!bucket.compare_exchange_weak(_entries[entry].Next, entry)) {
        }
    }

    void Grow() {
        MakeBuckets(BucketCount() * 2);
        // Link overwrites every Next, so the old chains need no undoing. Removed slots must be
        // left out, or they would be found again.
        for (int i = 0; i < _entries.Count(); ++i) {
            if (_entries[i].Next != Removed) Link(i);
        }
    }

    int BucketCount() const { return static_cast<int>(_buckets.size()); }
    void MakeBuckets(int capacity) {
        // A power of two lets a shift pick the bucket: a capacity of 100 gives 128 buckets and a
        // shift of 57. The minimum of 16 also keeps the shift below 64, where it would be
        // undefined.
        const auto count = std::bit_ceil(static_cast<std::size_t>(std::max(capacity, 16)));
        _shift = 64 - std::countr_zero(count);
        _buckets = std::vector<std::atomic<int>>(count);
        // Zero is the number of a real entry, so empty buckets have to be set to None.
        std::ranges::fill(_buckets, None);
    }

    int _capacity;
    int _shift = 0;
    SegmentedBuffer<Entry> _entries;
    mutable std::vector<std::atomic<int>> _buckets;
    // Slots given up by Remove, each marked Removed until Add fills it again.
    std::vector<int> _free;
    // Atomic because threads that lose in TryAddParallel count their slots here at the same time.
    std::atomic<int> _removedCount = 0;
};

}
