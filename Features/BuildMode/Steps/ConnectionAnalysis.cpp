/*
 * Finds out what each block is attached to and whether a hand could put it there. All blocks are
 * first placed and their magnets stored by place and direction; only then is each one described,
 * so a parent may come later in the structure than its child. A block on the ground hangs from the
 * root, other building parts seek hard magnets that face theirs, and the rest seek soft magnets
 * for their root points.
 */
#include "Features/BuildMode/Steps/ConnectionAnalysis.h"

#include <algorithm>
#include <unordered_map>

#include "Base/Geometry/BlockTransform.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Features/BuildMode/Steps/HilbertCurveHelper.h"
#include "Features/BuildMode/Steps/MagnetPlace.h"

namespace Nimb::Game {

namespace {

// Shape points into the block table, which must outlive the analysis. Cell is the lowest corner
// rounded to the building grid, where hard magnets are matched.
struct PlacedBlock {
    const BlockTemplateInfo& Shape;
    BlockTransform Pose;
    BuildingBlockCoord Cell;
};

ConnectionDir ToConnectionDir(Dir3 direction) {
    // The sides become one value, so a connection no longer tells which side it was.
    if (IsSide(direction)) return ConnectionDir::Side;
    return direction == Dir3::Up ? ConnectionDir::Up : ConnectionDir::Down;
}

// Finds the block whose magnet is at a place and faces a side.
class MagnetMap {
public:
    void Add(Vector3Int place, Dir3 direction, std::size_t block) {
        // emplace keeps what is there: if two blocks have a magnet at the same place and
        // direction, the earlier one in the structure is found.
        _blocks.emplace(MagnetPlace(place, direction), block);
    }
    const std::size_t* Find(Vector3Int place, Dir3 direction) const {
        const auto found = _blocks.find(MagnetPlace(place, direction));
        return found == _blocks.end() ? nullptr : &found->second;
    }

private:
    std::unordered_map<std::uint64_t, std::size_t> _blocks;
};

class Analysis {
public:
    // The curve is sized by twice the plot because IndexOf gives it doubled positions. _plot must
    // stay declared before _dimension, which is computed from it.
    Analysis(std::span<const BlockNode> structure, const BlockRichTable& blocks, const UMeter2& plot)
        : _structure(structure),
          _plot(plot.Untype()),
          _dimension(HilbertCurveHelper::GetDimension(2 * _plot.x, 2 * _plot.y)) {
        _placed.reserve(structure.size());
        for (const BlockNode& node : structure) {
            const BlockTemplateInfo& shape = blocks[node.BlockKey].Template;
            const BlockTransform pose = BlockTransform::FromPlacement(node.Placement, shape);
            _placed.push_back({shape, pose, BuildingBlockCoord::Round(pose.PosMin)});
            StoreMagnets(_placed.size() - 1);
        }
    }

    BlockConnectionElement Describe(std::size_t index) const {
        const PlacedBlock& block = _placed[index];
        BlockConnectionElement element{.BlockId = IdOf(index),
                                       .BlockNode = _structure[index],
                                       .IsBuilding = block.Shape.IsBuildingPart,
                                       .HilbertIndex = IndexOf(_structure[index].Placement)};
        // Asked first, so a block on the ground has the root as its only parent, even when it
        // touches others.
        if (IsRooted(block)) {
            element.IsPlaceable = true;
            element.Parents = {{EditedBlockId::Root, ConnectionDir::Down}};
        } else if (element.IsBuilding) {
            FindNeighbours(index, element);
        } else {
            FindGround(block, element);
        }
        return element;
    }

private:
    // Ids follow the structure: the block at index 0 gets id 1.
    static EditedBlockId IdOf(std::size_t index) { return EditedBlockId(static_cast<int>(index) + 1); }
    int IndexOf(const BlockPlacement& placement) const {
        return HilbertCurveHelper::GetIndex(_dimension, placement.Pos.DoubledX.GetValue(),
                                            placement.Pos.DoubledZ.GetValue());
    }

    void StoreMagnets(std::size_t index) {
        const auto& [shape, pose, cell] = _placed[index];
        Dir3 direction{};
        for (const BlockFaceCoord& magnet : shape.SoftMagnets) {
            // ToOuterCoord also sets direction, which the next line stores with the place.
            const UMeter3 place = pose.PosMin + magnet.ToOuterCoord(pose.Rotation, shape.Size, direction);
            _softMagnets.Add(place.ToUnit(), direction, index);
        }
        // Other blocks put no hard magnets into the map, so FindNeighbours can find building parts
        // only.
        if (!shape.IsBuildingPart) return;
        for (const Dir3 side : HardMagnetsOf(shape)) {
            direction = Rotate(side, pose.Rotation);
            _hardMagnets.Add(cell.GetHardMagnetPosition(direction, shape.Size).ToNative(), direction, index);
        }
    }
    static std::vector<Dir3> HardMagnetsOf(const BlockTemplateInfo& shape) {
        // Down is added for each part, whatever the shape lists. Should the shape name it too,
        // AddParent drops the repeated connection.
        std::vector<Dir3> all{Dir3::Down};
        all.insert(all.end(), shape.HardMagnets.begin(), shape.HardMagnets.end());
        return all;
    }

    // Parts of the shell keep away from the edges of the plot.
    bool IsRooted(const PlacedBlock& block) const {
        if (block.Pose.Rotation.Axis != Dir3::Up || block.Pose.PosMin.Y != UMeter(0)) return false;
        const Vector2Int cell = block.Cell.GetXZValue();
        // Both bounds are strict: with _plot.x at 40, cells 1 to 9 count as rooted, 0 and 10
        // don't. A part refused here has to find neighbours instead.
        return !block.Shape.IsBuildingPart ||
               (0 < cell.x && cell.x < _plot.x / 4 && 0 < cell.y && cell.y < _plot.y / 4);
    }

    void FindNeighbours(std::size_t index, BlockConnectionElement& element) const {
        const PlacedBlock& block = _placed[index];
        for (const Dir3 side : HardMagnetsOf(block.Shape)) {
            const Dir3 direction = Rotate(side, block.Pose.Rotation);
            const Vector3Int beside = block.Cell.GetAdjacent(direction, block.Shape.Size).ToNative();
            // Two magnets meet when they share a place and face each other, so the other one is
            // looked up with the inverted direction.
            const std::size_t* other = _hardMagnets.Find(beside, Invert(direction));
            if (!other) continue;
            AddParent(element, *other, direction);
            // One neighbour that starts no higher is enough. A part at height 8 with neighbours at
            // 8 and 12 is placeable; with only the one at 12 it isn't, though that one is still
            // its parent.
            element.IsPlaceable |= _placed[*other].Pose.PosMin.Y <= block.Pose.PosMin.Y;
        }
    }
    void FindGround(const PlacedBlock& block, BlockConnectionElement& element) const {
        // Stricter than for building parts: each root point needs a magnet, and a single miss
        // rules the block out. The parents found are kept even then.
        element.IsPlaceable = !block.Shape.RootPoints.empty() && block.Pose.Rotation.Axis != Dir3::Down;
        Dir3 direction{};
        for (const BlockFaceCoord& root : block.Shape.RootPoints) {
            const UMeter3 place =
                block.Pose.PosMin + root.ToInnerCoord(block.Pose.Rotation, block.Shape.Size, direction);
            if (const std::size_t* other = _softMagnets.Find(place.ToUnit(), Invert(direction))) {
                AddParent(element, *other, direction);
            } else {
                element.IsPlaceable = false;
            }
        }
    }
    static void AddParent(BlockConnectionElement& element, std::size_t other, Dir3 direction) {
        const BlockConnection connection{IdOf(other), ToConnectionDir(direction)};
        // Several points that touch the same block in the same direction give one parent, while
        // another direction adds a second entry.
        if (std::ranges::find(element.Parents, connection) == element.Parents.end())
            element.Parents.push_back(connection);
    }

    std::span<const BlockNode> _structure;
    Vector2Int _plot;
    int _dimension;
    std::vector<PlacedBlock> _placed;
    MagnetMap _hardMagnets, _softMagnets;
};

}

ConnectionAnalyzeResult AnalyzeConnections(std::span<const BlockNode> structure, const BlockRichTable& blocks,
                                           const UMeter2& plot) {
    const Analysis analysis(structure, blocks, plot);
    ConnectionAnalyzeResult result;
    // Keeps the order of the input, so element i describes structure[i].
    for (std::size_t i = 0; i < structure.size(); ++i) result.Elements.push_back(analysis.Describe(i));
    return result;
}

}
