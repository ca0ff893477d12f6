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
    record.Field("Pos", &BlockPlacement::Pos);
    record.Field("Rot", &BlockPlacement::Rot);
}

void BlockNode::Describe(Record<BlockNode>& record) {
    record.Field("BlockKey", &BlockNode::BlockKey);
    record.Field("Placement", &BlockNode::Placement);
}

void PositionAndRotation::Describe(Record<PositionAndRotation>& record) {
    record.Field("Position", &PositionAndRotation::Position);
    record.Field("EulerAngle", &PositionAndRotation::EulerAngle);
}

void CChunkRect::Describe(Record<CChunkRect>& record) {
    record.Field("Min", &CChunkRect::Min);
    record.Field("Size", &CChunkRect::Size);
}

void SiteLayout::Describe(Record<SiteLayout>& record) {
    record.Field("Index", &SiteLayout::Index);
    record.Field("ChunkMin", &SiteLayout::ChunkMin);
    record.Field("PropKey", &SiteLayout::PropKey);
    record.Field("Size", &SiteLayout::Size);
    record.Field("GroupIndex", &SiteLayout::GroupIndex);
}

void SiteGroupLayout::Describe(Record<SiteGroupLayout>& record) {
    record.Field("Index", &SiteGroupLayout::Index);
    record.Field("Rect", &SiteGroupLayout::Rect);
}

void TileModel::Describe(Record<TileModel>& record) {
    record.Field("PositionX", &TileModel::PositionX);
    record.Field("PositionZ", &TileModel::PositionZ);
    record.Field("Shape", &TileModel::Shape);
    record.Field("TileSet", &TileModel::TileSet);
}

void RoadTileModel::Describe(Record<RoadTileModel>& record) { record.Extends<TileModel>(); }

void SiteTileModel::Describe(Record<SiteTileModel>& record) { record.Extends<TileModel>(); }

}
