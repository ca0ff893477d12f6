/*
 * Declares the names of the geometry types, so that headers can mention them in pointers,
 * references and function signatures without including their definitions. Code that creates such
 * an object or reaches into its members still needs the header that defines it.
 */
#pragma once

#include <cstdint>

#include "Base/Types/Fwd.h"
#include "Engine/Objects/Fwd.h"

namespace Nimb::Base {

struct UMeter;
struct UChunk;
struct GMeter;
struct GChunk;
struct FMeter;
struct FChunk;
struct CMeter;
struct CChunk;
struct UHalfMeter;
struct UBlock;

struct UMeter2;
struct UChunk2;
struct GMeter2;
struct GChunk2;
struct FMeter2;
struct FChunk2;
struct CMeter2;
struct CChunk2;
struct UBlock2;
struct XZ;

struct UMeter3;
struct GMeter3;
struct FMeter3;
struct UBlock3;
struct UMeterCube;

struct GChunkRect;
struct FChunkRect;
struct CChunkRect;
struct GMeterRect;
struct FMeterRect;

struct GCell2;
struct FCell2;
struct UCell2;
struct GZone2;
struct FZone2;
struct UZone2;
struct CellAddress;
struct CellId;
struct IslandAddress;
class ICoordTranslator;
class ICoordTranslatorModifier;

struct BlockCoord2;
struct BlockCoord3;
struct BlockCube;
struct BlockFaceCoord;
struct BlockGeometry;
struct BlockNode;
struct BlockPlacement;
struct BlockTransform;
struct BuildingBlockCoord;
struct BuildingBlockTransform;
struct FixedAngle;
struct FixedRotation;
struct IndexedBlockNode;
struct SegmentBlock;
struct SegmentPlacement;

class RoadTileMap;
class SiteGroupBitField;
class SiteTileMap;
struct ConnectionDigitArray;
struct RoadTileModel;
struct SiteGroupLayout;
struct SiteLayout;
struct SiteTileModel;

class CameraTranslator;
class FrustumFrameBuffer;
class FrustumPlanes;
struct CameraConfig;
struct CameraState;
struct PositionAndRotation;

/* An enumeration declared with its underlying type is complete and can be passed by value. The
   type given here must match the one in the definition, as with int for Dir2, or the build fails. */
enum class CellDirection : std::uint8_t;
enum class Dir2 : int;
enum class Dir3 : int;
enum class PackedFixedRotation : int;
enum class RotationCW4 : std::uint8_t;

}
