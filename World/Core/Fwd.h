/*
 * Declares the cull, draw, destroy and render mask types by name, so that headers which only refer
 * to them need not include their definitions, and opens the engine, base, data and framework
 * namespaces inside Nimb::Game.
 */
#pragma once

#include "Engine/Entities/Fwd.h"
#include "Framework/Assets/Fwd.h"

namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Framework;

class BlockInfoMapProvider;
class ElementMaskManager;
class ElementMaskScope;
class EntityBuilder;
class HybridCullSystem;
class HybridDestroySystem;
class MeshBufferRenderSystem;
class MeshPropertyRenderSystem;
class NimbSceneObjectEntity;
class RenderGroupCullSystem;
class RenderMaskManager;
class RenderRadiusCullSystem;
class RenderSystemUpdater;
class WorldUpdateBehaviour;
struct ISegmentVisibility;
struct RenderBounds;
struct RenderMaskProvider;

template <class Key, class Value>
class BatchedInstanceCreater;

}
