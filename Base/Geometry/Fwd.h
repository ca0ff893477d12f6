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

enum class CellDirection : std::uint8_t;
enum class Dir2 : int;
enum class Dir3 : int;
enum class RotationCW4 : std::uint8_t;

}
