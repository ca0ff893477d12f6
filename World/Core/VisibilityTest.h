#pragma once

#include "Engine/Entities/ComponentLookup.h"
#include "World/Core/Components/RenderGroups.h"

namespace Nimb::Game {

// Which entities of a chunk are drawn in this frame: their group has one of their levels, and their kind is switched
// on.
class VisibilityTest {
public:
    VisibilityTest(EntityManager& entities, ElementMask elementMask) : _groups(entities), _elementMask(elementMask) {}

    // Calls visit(row) for each of them.
    template <class Visit>
    void ForEachVisible(const Chunk& chunk, Visit visit) const {
        const auto members = chunk.Read<RenderMember>();
        const auto elements = chunk.Read<RenderElementComponent>();
        // Neighbours mostly belong to one group, which is looked up once.
        Entity group;
        const ActiveRenderGroup* active = nullptr;
        for (std::size_t row = 0; row < static_cast<std::size_t>(chunk.Count()); ++row) {
            if (!members.empty() && members[row].Group != group) {
                group = members[row].Group;
                active = _groups.Find(group);
            }
            const bool isVisible = (members.empty() || (active && members[row].IsVisible(*active))) &&
                                   (elements.empty() || Overlaps(elements[row].ElementMask, _elementMask));
            if (isVisible) visit(row);
        }
    }

private:
    ComponentLookup<const ActiveRenderGroup> _groups;
    ElementMask _elementMask;
};

}
