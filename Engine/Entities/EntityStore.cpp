/*
 * Keeps entities as rows of chunks, grouped by archetype and by the indices of their shared
 * values. _places leads from an Entity to its chunk and row, so whatever moves a row has to update
 * it too. New rows come from AddRows as raw memory, are filled column by column and then get their
 * Entity from AssignEntities. Changing the components or a shared value goes through Move into
 * another group. RemoveRow closes the hole that an entity leaves, so that only the last chunk of a
 * group is ever partly filled.
 */
#include "Engine/Entities/EntityStore.h"

#include <algorithm>
#include <ranges>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

namespace {

// On what is left of a destroyed entity that has state components.
struct DestroyedEntity {
    static constexpr auto StoredAs = ComponentKind::State;
};

// Holds only as long as Entity sorts before all other types that have a column, since GetArchetype
// sorts the types.
constexpr int EntityColumn = 0;

}

// Entity is added and duplicates are dropped before the lookup, so {B, A} and {A, B, B} give the
// same archetype. Archetypes are not erased while the store lives; the keys of _groups and the
// pointers kept by Neighbour rely on that.
const Archetype& EntityStore::GetArchetype(std::vector<ComponentType> types) {
    types.push_back(ComponentType::Of<Entity>());
    std::ranges::sort(types);
    types.erase(std::ranges::unique(types).begin(), types.end());
    std::unique_ptr<Archetype>& archetype = _archetypes[types];
    if (!archetype) {
        // The map has copied the types for its key by now, so they can be moved from.
        archetype = std::make_unique<Archetype>(std::move(types));
        _archetypeOrder.push_back(archetype.get());
    }
    return *archetype;
}

const EntityStore::Place& EntityStore::At(Entity entity) const {
    if (const Place* place = Find(entity)) return *place;
    throw MissingObjectException("The entity " + entity.ToString() + " does not exist.");
}

void* EntityStore::Value(const Place& place, ComponentType type) const {
    const int column = place.Where->GetArchetype().PlaceOf(type);
    if (column < 0) throw ArgumentException("The entity has no " + type.Info().Name + ".");
    return place.At(column);
}

// Marks the column for the whole chunk, since versions belong to a chunk's columns and not to
// single entities. Value comes first, so that a missing component throws before anything is
// marked.
void* EntityStore::WriteValue(const Place& place, ComponentType type) {
    void* value = Value(place, type);
    place.Where->MarkChanged(place.Where->GetArchetype().PlaceOf(type));
    return value;
}

// Shared values are held once per group, not per entity, until RemoveLastRow releases them. Making
// a group leaves references to others valid, which Move needs for its two groups.
ChunkGroup& EntityStore::GetGroup(const Archetype& archetype, const std::vector<int>& sharedIndices) {
    Groups& groups = _groups[&archetype];
    const auto found = groups.find(sharedIndices);
    if (found != groups.end()) return found->second;
    for (const int index : sharedIndices) _shared.Hold(index);
    return groups.emplace(sharedIndices, ChunkGroup{archetype, sharedIndices, {}}).first->second;
}

// Makes room for some of the wanted entities, all in one chunk. Their values are raw memory.
EntityStore::Rows EntityStore::AddRows(ChunkGroup& group, int wanted) {
    if (group.Chunks.empty() || group.Chunks.back()->IsFull()) {
        group.Chunks.push_back(std::make_unique<Chunk>(group, _clock));
    }
    Chunk& chunk = *group.Chunks.back();
    const int first = chunk._count;
    // May be fewer than wanted, so callers loop. With a capacity of 100, 90 rows in use and 30
    // wanted, this gives rows 90 to 99, and the next call puts the other 20 into a new chunk.
    const int count = std::min(wanted, group.Type.ChunkCapacity() - first);
    chunk.Reserve(first + count);
    chunk._count += count;
    chunk.MarkAllChanged();
    return {chunk, first, count};
}

void EntityStore::AssignEntities(const Rows& rows, Entity* created) {
    auto* column = static_cast<Entity*>(rows.Where.At(EntityColumn, rows.First));
    for (int i = 0; i < rows.Count; ++i) {
        // The place freed last is used again first. The constructor makes place 0 and nothing ever
        // frees it, so no entity gets index 0.
        if (_freePlaces.empty()) {
            _freePlaces.push_back(static_cast<int>(_places.size()));
            _places.emplace_back();
        }
        const int index = _freePlaces.back();
        _freePlaces.pop_back();
        Place& place = _places[static_cast<std::size_t>(index)];
        place.Where = &rows.Where;
        place.Row = rows.First + i;
        created[i] = column[i] = {index, place.Version};
    }
}

void EntityStore::Create(const Archetype& archetype, std::span<Entity> created) {
    // Going on would leave a group without chunks that keeps holding its shared values.
    if (created.empty()) return;
    std::vector<int> shared;
    for (const ComponentType type : archetype.SharedTypes()) shared.push_back(_shared.AddDefault(type));
    ChunkGroup& group = GetGroup(archetype, shared);
    for (std::size_t done = 0; done < created.size();) {
        const Rows rows = AddRows(group, static_cast<int>(created.size() - done));
        for (int column = 0; column < static_cast<int>(archetype.Columns().size()); ++column) {
            rows.Where.Columns()[static_cast<std::size_t>(column)].Operations.Construct(
                rows.Where.At(column, rows.First), rows.Count);
        }
        // Has to follow the loop, which constructs the Entity column as well and would overwrite
        // what is assigned here.
        AssignEntities(rows, &created[done]);
        done += static_cast<std::size_t>(rows.Count);
    }
    RaiseOrder(archetype);
}

void EntityStore::Instantiate(Entity source, std::span<Entity> copies) {
    // Comes before the check for no copies, so a missing source throws in either case.
    const Chunk& model = *At(source).Where;
    if (copies.empty()) return;
    // State components stay behind: they are what a system noted about the original.
    const Archetype& archetype =
        model.GetArchetype().HasState() ? WithoutState(model.GetArchetype()) : model.GetArchetype();
    ChunkGroup& group = GetGroup(archetype, CarrySharedIndices(model, archetype));
    for (std::size_t done = 0; done < copies.size();) {
        const Rows rows = AddRows(group, static_cast<int>(copies.size() - done));
        for (int column = 0; column < static_cast<int>(archetype.Columns().size()); ++column) {
            const Archetype::Column& type = archetype.Columns()[static_cast<std::size_t>(column)];
            // This also copies the source's own Entity, which AssignEntities then replaces. The
            // source is looked up each time, because AssignEntities may grow _places and leave an
            // older reference dangling.
            type.Operations.Fill(rows.Where.At(column, rows.First), Value(At(source), type.Type), rows.Count);
        }
        AssignEntities(rows, &copies[done]);
        done += static_cast<std::size_t>(rows.Count);
    }
    RaiseOrder(archetype);
}

const Archetype& EntityStore::WithoutState(const Archetype& archetype) {
    std::vector<ComponentType> types = archetype.Types();
    std::erase_if(types, [](ComponentType type) { return type.Info().IsState(); });
    return GetArchetype(std::move(types));
}

// The values that both archetypes have stay the same; the others start with their default.
std::vector<int> EntityStore::CarrySharedIndices(const Chunk& from, const Archetype& to) {
    std::vector<int> indices;
    for (const ComponentType type : to.SharedTypes()) {
        const int index = from.SharedIndex(type);
        // A new default has no holder yet. GetGroup holds it when it makes the group.
        indices.push_back(index < 0 ? _shared.AddDefault(type) : index);
    }
    return indices;
}

// Components that both archetypes have are relocated, new ones constructed and the rest destroyed,
// which leaves the old row as the raw memory that RemoveRow expects. The target group already
// holds its shared values, so those that both groups have survive when the old group goes.
void EntityStore::Move(Entity entity, ChunkGroup& to) {
    // A copy, since the entity's place is overwritten before the old row is removed.
    const Place from = At(entity);
    // Setting the shared value that an entity already has ends here.
    if (&from.Where->_group == &to) return;
    const Archetype& source = from.Where->GetArchetype();
    const Rows rows = AddRows(to, 1);
    for (int column = 0; column < static_cast<int>(to.Type.Columns().size()); ++column) {
        const Archetype::Column& type = to.Type.Columns()[static_cast<std::size_t>(column)];
        void* value = rows.Where.At(column, rows.First);
        if (const int old = source.PlaceOf(type.Type); old >= 0) {
            type.Operations.Relocate(value, from.At(old), 1);
        } else {
            type.Operations.Construct(value, 1);
        }
    }
    for (int column = 0; column < static_cast<int>(source.Columns().size()); ++column) {
        const Archetype::Column& type = source.Columns()[static_cast<std::size_t>(column)];
        if (!to.Type.Has(type.Type)) type.Operations.Destroy(from.At(column), 1);
    }
    Place& place = _places[static_cast<std::size_t>(entity.Index)];
    place.Where = &rows.Where;
    place.Row = rows.First;
    RaiseOrder(source);
    RaiseOrder(to.Type);
    RemoveRow(*from.Where, from.Row);
}

// Fills the hole, whose values are raw memory already, with the last entity of the group.
void EntityStore::RemoveRow(Chunk& chunk, int row) {
    ChunkGroup& group = chunk._group;
    Chunk& last = *group.Chunks.back();
    const int lastRow = last._count - 1;
    // Nothing moves when the hole is the last row itself. Otherwise, with a hole at row 1 of a
    // single chunk of five rows, row 4 moves to row 1 and RemoveLastRow leaves a count of 4.
    if (&last != &chunk || lastRow != row) {
        for (int column = 0; column < static_cast<int>(group.Type.Columns().size()); ++column) {
            const auto& operations = group.Type.Columns()[static_cast<std::size_t>(column)].Operations;
            operations.Relocate(chunk.At(column, row), last.At(column, lastRow), 1);
            // What changed in the last chunk must not get lost in this one.
            chunk.Version(column) = std::max<ChangeVersion>(chunk.Version(column), last.Version(column));
        }
        // The Entity column was relocated with the others, so the filled row now names the entity
        // whose place has to follow.
        const Entity moved = *static_cast<Entity*>(chunk.At(EntityColumn, row));
        Place& place = _places[static_cast<std::size_t>(moved.Index)];
        place.Where = &chunk;
        place.Row = row;
    }
    RemoveLastRow(group);
}

// Only counts the row away, as its values were relocated or destroyed before. An emptied chunk
// goes at once, and with the last chunk the group goes too.
void EntityStore::RemoveLastRow(ChunkGroup& group) {
    if (--group.Chunks.back()->_count > 0) return;
    group.Chunks.pop_back();
    if (!group.Chunks.empty()) return;
    // A copy, because erasing the group destroys its own list while the loop below still needs the
    // indices.
    const std::vector<int> shared = group.SharedIndices;
    _groups[&group.Type].erase(shared);
    for (const int index : shared) _shared.Release(index);
}

void EntityStore::Remove(Entity entity) {
    const Place from = At(entity);
    const Archetype& archetype = from.Where->GetArchetype();
    for (int column = 0; column < static_cast<int>(archetype.Columns().size()); ++column) {
        archetype.Columns()[static_cast<std::size_t>(column)].Operations.Destroy(from.At(column), 1);
    }
    Place& place = _places[static_cast<std::size_t>(entity.Index)];
    place.Where = nullptr;
    // Entity values kept elsewhere stop matching: once {7, 1} is removed, Find rejects it, and the
    // next entity at place 7 is {7, 2}.
    ++place.Version;
    _freePlaces.push_back(entity.Index);
    RaiseOrder(archetype);
    RemoveRow(*from.Where, from.Row);
}

void EntityStore::Destroy(std::span<const Entity> entities) {
    // From the back, since then few others have to move into the holes.
    for (const Entity entity : std::views::reverse(entities)) DestroyOne(entity);
}

// An entity with state components is only reduced to these and a DestroyedEntity, and Find still
// finds it. It goes for good when RemoveType takes the last of them. What remains has no shared
// components, hence the empty indices.
void EntityStore::DestroyOne(Entity entity) {
    const Place* place = Find(entity);
    if (!place) return;
    const Archetype& archetype = place->Where->GetArchetype();
    if (archetype.Has(ComponentType::Of<DestroyedEntity>())) return;
    if (archetype.HasState()) {
        Move(entity, GetGroup(RemainsOf(archetype), {}));
    } else {
        Remove(entity);
    }
}

// Drops all entities at once, even those with state components, which leave no remains here.
// Archetypes and order versions stay, so the versions go on rising from where they were.
void EntityStore::Clear() {
    for (const auto& [archetype, groups] : _groups) {
        // An archetype whose last group went earlier still has an empty entry here, but it loses
        // no entities now.
        if (!groups.empty()) RaiseOrder(*archetype);
    }
    _groups.clear();
    _shared = {};
    for (int i = 0; i < static_cast<int>(_places.size()); ++i) {
        Place& place = _places[static_cast<std::size_t>(i)];
        // These places are in _freePlaces already and must not get there twice, except for place
        // 0, which must not get there at all.
        if (!place.Where) continue;
        place.Where = nullptr;
        ++place.Version;
        _freePlaces.push_back(i);
    }
}

const Archetype& EntityStore::RemainsOf(const Archetype& archetype) {
    std::vector<ComponentType> types{ComponentType::Of<DestroyedEntity>()};
    std::ranges::copy_if(archetype.Types(), std::back_inserter(types),
                         [](ComponentType type) { return type.Info().IsState(); });
    return GetArchetype(std::move(types));
}

// Remembers in the archetype where adding or removing a type leads, so that the full list of types
// is built and looked up only the first time.
Archetype& EntityStore::Neighbour(const Archetype& archetype, ComponentType type, bool isAdded) {
    auto& known = const_cast<Archetype&>(archetype);
    Archetype*& neighbour = (isAdded ? known._afterAdding : known._afterRemoving)[type.Index];
    if (neighbour) return *neighbour;
    std::vector<ComponentType> types = archetype.Types();
    if (isAdded) {
        types.push_back(type);
    } else {
        std::erase(types, type);
    }
    neighbour = const_cast<Archetype*>(&GetArchetype(std::move(types)));
    return *neighbour;
}

void EntityStore::AddType(Entity entity, ComponentType type) {
    const Chunk& chunk = *At(entity).Where;
    if (chunk.GetArchetype().Has(type)) return;
    const Archetype& archetype = Neighbour(chunk.GetArchetype(), type, true);
    Move(entity, GetGroup(archetype, CarrySharedIndices(chunk, archetype)));
}

void EntityStore::RemoveType(Entity entity, ComponentType type) {
    const Chunk& chunk = *At(entity).Where;
    if (!chunk.GetArchetype().Has(type)) return;
    const Archetype& archetype = Neighbour(chunk.GetArchetype(), type, false);
    // In sorted order, as the types of an archetype are, or the comparison would fail.
    static const std::vector<ComponentType> nothing{ComponentType::Of<Entity>(), ComponentType::Of<DestroyedEntity>()};
    if (archetype.Types() == nothing) {
        // The last state component is being taken off. The entity still stands in its old
        // archetype, so Remove destroys that component along with the rest.
        Remove(entity);
    } else {
        Move(entity, GetGroup(archetype, CarrySharedIndices(chunk, archetype)));
    }
}

void EntityStore::SetShared(Entity entity, ComponentType type, int sharedIndex) {
    const Chunk& chunk = *At(entity).Where;
    const int place = chunk.GetArchetype().PlaceOf(type);
    if (place < 0) throw ArgumentException("The entity has no " + type.Info().Name + ".");
    // A copy, since the original belongs to all entities of the group. PlaceOf has to give a
    // position in this list, so the type must be a shared one.
    std::vector<int> indices = chunk._group.SharedIndices;
    indices[static_cast<std::size_t>(place)] = sharedIndex;
    Move(entity, GetGroup(chunk.GetArchetype(), indices));
}

// The types are sorted, so the last one decides the size: with 4 versions and a highest index of
// 6, there are 7 afterwards. The list never shrinks.
void EntityStore::RaiseOrder(const Archetype& archetype) {
    _orderVersions.resize(
        std::max(_orderVersions.size(), static_cast<std::size_t>(archetype.Types().back().Index) + 1));
    for (const ComponentType type : archetype.Types()) ++_orderVersions[static_cast<std::size_t>(type.Index)];
}

// A type beyond the end was in no archetype that RaiseOrder has seen, and counts as 0.
ChangeVersion EntityStore::OrderVersion(ComponentType type) const {
    const auto index = static_cast<std::size_t>(type.Index);
    return index < _orderVersions.size() ? _orderVersions[index] : 0;
}

}
