/*
 * Works out LocalToWorld for children by walking down the child lists from entities that have no
 * parent. The update only schedules the walk, one call per chunk of roots. On the way down it
 * carries the parent's matrix and whether something above moved, so that untouched branches are
 * read but not written. The lists must be up to date before it runs.
 */
#include "Engine/Entities/Transforms/LocalToParentSystem.h"

#include "Engine/Entities/ComponentLookup.h"
#include "Engine/Entities/Transforms/Transforms.h"

namespace Nimb::Engine {

namespace {

// Tells a child whether its place is outdated because of something above it.
enum class Parents { Unchanged, Moved };

// Walks down from the roots. Each child has one parent, so no two threads meet.
class ChildPlacer {
public:
    // Takes the version of the system's last run here, on scheduling, since the job itself runs
    // later.
    ChildPlacer(EntityManager& entities, EntityQueryDescription placedChildren)
        : _store(&entities.Store()),
          _worldMatrices(entities),
          _children(entities),
          _placedChildren(std::move(placedChildren)),
          _since(entities.LastRunVersion()) {}

    void operator()(Chunk& roots, int) const {
        // A changed list counts as a move too, because a newly listed child still has to be placed
        // under this parent.
        const bool haveMoved = roots.HasChanged<LocalToWorld>(_since) || roots.HasChanged<Child>(_since);
        const auto matrices = roots.Read<LocalToWorld>();
        const auto children = roots.Read<Child>();
        for (std::size_t i = 0; i < matrices.size(); ++i) {
            Place(children[i], matrices[i].Value, haveMoved ? Parents::Moved : Parents::Unchanged);
        }
    }

private:
    void Place(const std::vector<Child>& children, const Matrix4x4& parent, Parents parents) const {
        for (const Child child : children) Place(child.Value, parent, parents);
    }

    void Place(Entity child, const Matrix4x4& parent, Parents parents) const {
        const EntityStore::Place* place = _store->Find(child);
        // The list may still name a child that was destroyed in this frame.
        if (!place || !place->Where->Has<LocalToParent>() || !place->Where->Has<LocalToWorld>()) return;
        const Chunk& chunk = *place->Where;
        const auto row = static_cast<std::size_t>(place->Row);
        // Changes are known per chunk, so an unmoved child may be worked out again along with a
        // moved neighbour.
        bool hasMoved = parents == Parents::Moved || chunk.HasChanged<LocalToParent>(_since);
        // Another system decides the place of this child. It is not written here, but its own
        // changes still have to reach its children.
        if (!_placedChildren.Matches(chunk.GetArchetype())) {
            hasMoved = hasMoved || chunk.HasChanged<LocalToWorld>(_since);
        } else if (hasMoved) {
            // Written only after a move, as the write itself marks the chunk as changed and would
            // make readers see news in each frame.
            _worldMatrices[child].Value = parent * chunk.Read<LocalToParent>()[row].Value;
        }
        const std::vector<Child>* grandchildren = _children.Find(child);
        if (!grandchildren) return;
        // Read after the write above, so the grandchildren build on the new matrix.
        Place(*grandchildren, chunk.Read<LocalToWorld>()[row].Value, hasMoved ? Parents::Moved : Parents::Unchanged);
    }

    EntityStore* _store;
    ComponentLookup<LocalToWorld> _worldMatrices;
    ComponentLookup<const Child> _children;
    EntityQueryDescription _placedChildren;
    ChangeVersion _since;
};

}

void EndFrameLocalToParentSystem::OnCreate() {
    _roots = Query(With<const LocalToWorld, const Child>().Without<Parent>());
    // Respecting write groups leaves out entities with a foreign component that claims
    // LocalToWorld.
    _placedChildren = With<LocalToWorld, const LocalToParent, const Parent>().RespectingWriteGroups();
}

void EndFrameLocalToParentSystem::OnUpdate() { _roots.ScheduleChunks(ChildPlacer(Entities(), _placedChildren)); }

}
