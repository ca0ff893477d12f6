#pragma once

#include "Base/Types/RenderTypes.h"
#include "Engine/Entities/ComponentType.h"
#include "World/Core/Components/RenderBounds.h"

// Things that are drawn together form a group, which has one level of detail at a time.
namespace Nimb::Game {

// The levels that the group has something to show for. Its entity has RenderBounds and an ActiveRenderGroup too.
struct RenderGroup {
    RenderMask DefaultMask = RenderMask::Culled;
};

// The level of this frame.
struct ActiveRenderGroup {
    Base::LOD LOD = Base::LOD::Culled;
};

// Something to draw while its group has one of these levels.
struct RenderMember {
    Entity Group;
    Base::LOD LOD = Base::LOD::Culled;

    static constexpr RenderMember WithAnyLOD(Entity group) { return {group, Base::LOD::Any}; }
    constexpr bool IsVisible(ActiveRenderGroup group) const { return Contains(ToRenderMask(group.LOD), LOD); }
};

// What kind of thing a member or a group is, for switches that concern all of a kind.
struct RenderElementComponent {
    Base::ElementMask ElementMask{};
};

// The group is only shown while another one has anything to show.
struct CulledIfTargetIsCulledComponent {
    Entity Target;
};

// Set aside: neither culled nor drawn.
struct StashedComponent {};

}
