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
        for (std::size_t row = 0; row < static_cast<std::size_t>(chunk.Count()); ++row) {
            const bool isVisible = (members.empty() || IsVisible(members[row])) &&
                                   (elements.empty() || Overlaps(elements[row].ElementMask, _elementMask));
            if (isVisible) visit(row);
        }
    }

private:
    bool IsVisible(const RenderMember& member) const {
        const ActiveRenderGroup* group = _groups.Find(member.Group);
        return group && member.IsVisible(*group);
    }

    ComponentLookup<const ActiveRenderGroup> _groups;
    ElementMask _elementMask;
};

}
