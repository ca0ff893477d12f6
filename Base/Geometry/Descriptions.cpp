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
    record.Field<&BlockPlacement::Pos>();
    record.Field<&BlockPlacement::Rot>();
}

void BlockNode::Describe(Record<BlockNode>& record) {
    record.Field<&BlockNode::BlockKey>();
    record.Field<&BlockNode::Placement>();
}

void PositionAndRotation::Describe(Record<PositionAndRotation>& record) {
    record.Field<&PositionAndRotation::Position>();
    record.Field<&PositionAndRotation::EulerAngle>();
}

void CChunkRect::Describe(Record<CChunkRect>& record) {
    record.Field<&CChunkRect::Min>();
    record.Field<&CChunkRect::Size>();
}

void SiteLayout::Describe(Record<SiteLayout>& record) {
    record.Field<&SiteLayout::Index>();
    record.Field<&SiteLayout::ChunkMin>();
    record.Field<&SiteLayout::PropKey>();
    record.Field<&SiteLayout::Size>();
    record.Field<&SiteLayout::GroupIndex>();
}

void SiteGroupLayout::Describe(Record<SiteGroupLayout>& record) {
    record.Field<&SiteGroupLayout::Index>();
    record.Field<&SiteGroupLayout::Rect>();
}

void TileModel::Describe(Record<TileModel>& record) {
    record.Field<&TileModel::PositionX>();
    record.Field<&TileModel::PositionZ>();
    record.Field<&TileModel::Shape>();
    record.Field<&TileModel::TileSet>();
}

void RoadTileModel::Describe(Record<RoadTileModel>& record) { record.Extends<TileModel>(); }

void SiteTileModel::Describe(Record<SiteTileModel>& record) { record.Extends<TileModel>(); }

}
