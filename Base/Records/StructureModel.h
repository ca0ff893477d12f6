#pragma once

#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "Base/Geometry/BlockPlacement.h"
#include "Base/Records/KeyAndAmount.h"
#include "Engine/Core/Dictionary.h"

namespace Nimb::Base {

// The blocks of a building, which never change. Copies share them.
class StructureModel {
public:
    static const StructureModel Empty;
    // One conspicuous block, in place of a building that could not be loaded.
    static const StructureModel Error;

    StructureModel() : StructureModel(std::vector<BlockNode>()) {}
    explicit StructureModel(std::vector<BlockNode> blocks)
        : _blocks(std::make_shared<const std::vector<BlockNode>>(std::move(blocks))) {}

    int Count() const { return static_cast<int>(_blocks->size()); }
    bool IsEmpty() const { return _blocks->empty(); }
    static bool IsNullOrEmpty(const std::optional<StructureModel>& structure) {
        return !structure || structure->IsEmpty();
    }
    // Throws an ArgumentOutOfRangeException.
    const BlockNode& operator[](int index) const;
    std::span<const BlockNode> Blocks() const { return *_blocks; }
    auto begin() const { return _blocks->begin(); }
    auto end() const { return _blocks->end(); }

    StructureModel Concat(std::span<const BlockNode> blocks) const;
    // How often each block occurs, in the order of the first ones.
    Dictionary<BlockKey, int> BakeBlockKeyAmountMap() const;
    std::vector<BlockKeyAndAmount> GetBlockKeyAndAmounts() const;

    // Whether they have the same blocks, in whatever order.
    friend bool operator==(const StructureModel& left, const StructureModel& right);
    int GetHashCode() const;
    // The number of blocks.
    std::string ToString() const { return std::to_string(Count()); }

private:
    std::shared_ptr<const std::vector<BlockNode>> _blocks;
};

}

namespace Nimb::Engine {

template <class T>
struct JsonForm;

template <>
struct JsonForm<Base::StructureModel> {
    static void Read(JsonReader& reader, Base::StructureModel& value);
    static void Write(JsonWriter& writer, const Base::StructureModel& value);
};

}
