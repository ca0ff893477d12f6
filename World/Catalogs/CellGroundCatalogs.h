#pragma once

#include <array>
#include <vector>

#include "Base/Geometry/Cell.h"
#include "Engine/Core/Rotation.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Records/Record.h"
#include "World/Catalogs/TerrainModel.h"

// What the ground of cells is built from.
namespace Nimb::Game {

// Relative to the middle of the cell.
struct CellGroundPlacement {
    Handle<SceneObject> Template;
    Vector3 LocalPosition;
    Quaternion LocalRotation = Quaternion::Identity;
};
using CellGroundPlacements = std::vector<CellGroundPlacement>;

// The sides of a cell, clockwise from +Z.
enum class DecorationDirection { Forward, ForwardRight, BackRight, Back, BackLeft, ForwardLeft };

// Things to find on the ground, the same ones at each visit.
class CellDecorationCatalog : public Asset {
public:
    struct Decoration {
        Handle<SceneObject> Template;
        int Probability = 10;
        static void Describe(Record<Decoration>& record);
    };

    // Appends one in the middle and one at the border to each connected neighbour, where the catalog has such.
    void Get(TerrainConnectedDirs dirs, const FCell2& coord, CellGroundPlacements& result) const;
    // Half way to the neighbour. Throws an ArgumentOutOfRangeException for what is no side.
    static Vector3 CalculateContactPosition(DecorationDirection direction);
    static void Describe(Record<CellDecorationCatalog>& record);

private:
    static SceneObject* PickRandomDecoration(const std::vector<Decoration>& decorations, int sum, const FCell2& coord);
    void GetContactDecorations(TerrainConnectedDirs dirs, const FCell2& coord, CellGroundPlacements& result) const;
    void SumProbabilities();

    std::vector<Decoration> _centerDecorations;
    std::vector<Decoration> _contactDecorations;
    float _decorationHeight = 0;
    int _centerProbabilitySum = 0;
    int _contactProbabilitySum = 0;
};

enum class GroundType { Single, Sliced };

// The ground of one kind of terrain: one template for all of the cell, or one for each of its wedges.
class CellGroundTileCatalog : public Asset {
public:
    // Of the six wedges, in their order.
    struct Slice {
        std::array<Handle<SceneObject>, 6> Templates;
        static void Describe(Record<Slice>& record);
    };

    bool IsSingle() const { return _groundType == GroundType::Single; }
    // Appends all that covers the cell.
    void Get(TerrainConnectedDirs dirs, const FCell2& coord, CellGroundPlacements& result) const;
    SceneObject* GetSlice(TerrainConnectedSlice slice, int index) const;
    static void Describe(Record<CellGroundTileCatalog>& record);

private:
    GroundType _groundType = GroundType::Single;
    Handle<SceneObject> _single;
    Slice _edgePair, _edgeR, _edgeL, _full;
    Handle<CellDecorationCatalog> _decorations;
};

class CellCloudCatalog : public Asset {
public:
    // Throws an ArgumentOutOfRangeException when there is none.
    const Handle<SceneObject>& Random() const;
    static void Describe(Record<CellCloudCatalog>& record);

private:
    std::vector<Handle<SceneObject>> _cellCloudTemplates;
};

// All of these append to the result.
class CellGroundRepo : public Asset {
public:
    // The coordinate only chooses decorations. Throws an ArgumentOutOfRangeException for an unknown terrain.
    void GetCellTemplate(TerrainType type, TerrainConnectedDirs dirs, const FCell2& coord,
                         CellGroundPlacements& result) const;
    bool NeedCellCloud(TerrainType type) const { return type != TerrainType::Village && _cellCloudCatalog; }
    void GetCellCloud(CellGroundPlacements& result) const;
    // What stands where a village could be.
    void GetEmptyVillage(const FCell2& coord, CellGroundPlacements& result) const;
    static void Describe(Record<CellGroundRepo>& record);

private:
    const Handle<CellGroundTileCatalog>& CatalogOf(TerrainType terrainType) const;

    Handle<CellGroundTileCatalog> _village, _lake, _hill, _sea, _shore, _deep, _villageBorder, _shoreBorder,
        _deepBorder;
    Handle<CellDecorationCatalog> _emptyVillageDecoration;
    Handle<CellCloudCatalog> _cellCloudCatalog;
};

}
