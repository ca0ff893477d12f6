/*
 * Stores the entities of one archetype in a single block of memory, column after column, and grows
 * the block on demand. The archetype tells the size and the operations of each column, while the
 * chunk keeps where each one starts; count and capacity hold for all of them. Shared values are
 * not in the block but are looked up as indices in the group.
 */
#include "Engine/Entities/Chunk.h"

#include <algorithm>
#include <new>

namespace Nimb::Engine {

namespace {

// A cache line, so that no column shares one with another.
constexpr std::size_t ColumnAlignment = 64;
constexpr int FirstCapacity = 8;

std::size_t ColumnBytes(const Archetype::Column& column, int capacity) {
    const std::size_t bytes = static_cast<std::size_t>(column.Size) * static_cast<std::size_t>(capacity);
    // Rounds up to whole cache lines: 8 values of 12 bytes are 96 bytes and take 128.
    return (bytes + ColumnAlignment - 1) / ColumnAlignment * ColumnAlignment;
}

}

void Chunk::FreeMemory::operator()(std::byte* memory) const {
    ::operator delete(memory, std::align_val_t{ColumnAlignment});
}

Chunk::Chunk(ChunkGroup& group, const std::atomic<ChangeVersion>& clock)
    : _archetype(group.Type), _clock(clock), _columns(new ColumnPlace[Columns().size()]), _group(group) {}

Chunk::~Chunk() {
    // Ends the values that are in use; the block itself is freed afterwards by its owner.
    for (std::size_t i = 0; i < Columns().size(); ++i) Columns()[i].Operations.Destroy(_columns[i].Start, _count);
}

int Chunk::SharedIndex(ComponentType type) const {
    const int place = _archetype.PlaceOf(type);
    return place < 0 ? -1 : _group.SharedIndices[static_cast<std::size_t>(place)];
}

bool Chunk::HasChanged(ComponentType type, ChangeVersion since) const {
    const int column = _archetype.PlaceOf(type);
    return column >= 0 && Version(column).load(std::memory_order_relaxed) > since;
}

void Chunk::Reserve(int capacity) {
    if (capacity <= _capacity) return;
    // At least doubles, so that repeated growth stays cheap: 9 at a capacity of 8 gives 16. The
    // archetype's limit wins, so a larger request gets less than it asked for.
    capacity = std::min(std::max({capacity, _capacity * 2, FirstCapacity}), _archetype.ChunkCapacity());
    std::size_t bytes = 0;
    for (const Archetype::Column& column : Columns()) bytes += ColumnBytes(column, capacity);
    std::unique_ptr<std::byte, FreeMemory> memory(
        static_cast<std::byte*>(::operator new(bytes, std::align_val_t{ColumnAlignment})));

    std::byte* place = memory.get();
    for (std::size_t i = 0; i < Columns().size(); ++i) {
        Columns()[i].Operations.Relocate(place, _columns[i].Start, _count);
        _columns[i].Start = place;
        place += ColumnBytes(Columns()[i], capacity);
    }
    // Frees the old block, so it has to come after all columns have moved out.
    _memory = std::move(memory);
    _capacity = capacity;
}

void Chunk::MarkAllChanged() {
    for (int i = 0; i < static_cast<int>(Columns().size()); ++i) MarkChanged(i);
}

}
