/*
 * Registers the stored members of the placement, layout and tile types with the record machinery.
 * A type's Describe receives the record made for that type and hands it pointers to members as
 * template arguments, so a renamed or removed member stops the build here instead of failing at
 * run time. The two derived tile models list no members and only refer to TileModel.
 */
#include "Base/Geometry/BlockPlacement.h"
#include "Base/Geometry/CoordForms.h"
#include "Base/Geometry/SegmentPlacement.h"
#include "Base/Geometry/Site.h"
#include "Base/Geometry/TileModel.h"
#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

// The members of the records that village and structure files hold.
namespace Nimb::Base {

void BlockPlacement::Describe(Record<BlockPlacement>& record) {
    using Self = BlockPlacement;
    record.Fields<&Self::Pos, &Self::Rot>();
}

void BlockNode::Describe(Record<BlockNode>& record) {
    using Self = BlockNode;
    record.Fields<&Self::BlockKey, &Self::Placement>();
}

void PositionAndRotation::Describe(Record<PositionAndRotation>& record) {
    using Self = PositionAndRotation;
    record.Fields<&Self::Position, &Self::EulerAngle>();
}

void CChunkRect::Describe(Record<CChunkRect>& record) {
    using Self = CChunkRect;
    record.Fields<&Self::Min, &Self::Size>();
}

void SiteLayout::Describe(Record<SiteLayout>& record) {
    using Self = SiteLayout;
    record.Fields<&Self::Index, &Self::ChunkMin, &Self::PropKey, &Self::Size, &Self::GroupIndex>();
}

void SiteGroupLayout::Describe(Record<SiteGroupLayout>& record) {
    using Self = SiteGroupLayout;
    record.Fields<&Self::Index, &Self::Rect>();
}

void TileModel::Describe(Record<TileModel>& record) {
    using Self = TileModel;
    record.Fields<&Self::PositionX, &Self::PositionZ, &Self::Shape, &Self::TileSet>();
}

// Nothing but the base is named here, so a member added to the derived model would need a Fields
// call of its own.
void RoadTileModel::Describe(Record<RoadTileModel>& record) { record.Extends<TileModel>(); }

void SiteTileModel::Describe(Record<SiteTileModel>& record) { record.Extends<TileModel>(); }

}
