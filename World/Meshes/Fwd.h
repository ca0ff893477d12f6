/*
 * Declares mesh types by name, so that headers can refer to them without including their full
 * definitions.
 */
#pragma once

#include "World/Core/Fwd.h"
#include "World/Graphics/Fwd.h"

namespace Nimb::Base {

class StructureModel;
struct PlayPropStockPacked;

}

namespace Nimb::Game {

class BlockComponentIdentifier;
class BlockComponentRepo;
class MeshRenderer4;
class StructureMeshCombiner;
class StructureMeshRepo;
class StructurePreviewObjectRepo;
struct BlockBufferElement;

}
