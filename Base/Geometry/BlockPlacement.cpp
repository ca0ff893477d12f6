/*
 * Hands a block's stored place to the scene, as a local position and rotation or as a matrix with
 * scale one, and gives blocks a fixed order and a text form.
 */
#include "Base/Geometry/BlockPlacement.h"

#include <fmt/format.h>

#include <tuple>

#include "Engine/Core/Print.h"
#include "Engine/Objects/Transform.h"

namespace Nimb::Base {

namespace {

// Tuples compare from left to right, so the key decides first, then X, Z, Y, and the rotation
// last. The doubled coordinates keep half metres exact.
auto SortKey(const BlockNode& node) {
    const BlockCoord3& pos = node.Placement.Pos;
    return std::tuple(node.BlockKey, pos.DoubledX, pos.DoubledZ, pos.DoubledY, static_cast<int>(node.Placement.Rot));
}

}

void BlockPlacement::Place(Transform& transform) const {
    transform.SetLocalPosition(Pos.ToUnit());
    transform.SetLocalRotation(Unpack(Rot).ToRotation());
}

Matrix4x4 BlockPlacement::CreateTRS() const {
    return Matrix4x4::TRS(Pos.ToUnit(), Unpack(Rot).ToRotation(), Vector3::One);
}

std::string BlockPlacement::ToString() const { return fmt::format("[{}, {}]", Pos, static_cast<int>(Rot)); }

std::strong_ordering BlockNode::Compare(const BlockNode& a, const BlockNode& b) { return SortKey(a) <=> SortKey(b); }

std::string BlockNode::ToString() const {
    return fmt::format(R"({{ "Key": {}, "Placement": {} }})", BlockKey, Placement);
}

}
