/*
 * Declares types by name, so that headers can hold references and pointers to them without
 * including their definitions. Code that uses their members needs the full header.
 */
#pragma once

#include "World/Land/Fwd.h"
#include "World/Meshes/Fwd.h"

namespace Nimb::Framework {

class ConstructionBoxCatalog;
class GlobalMaterialCatalog;
class WorldEffectSettings;
/* Some compilers tell class and struct apart in linked names, so the keyword should match the
   definition. */
struct GlobalShaderCatalog;

}

namespace Nimb::Game {

class BuildingMaterialReplacementCatalog;
class BlockCustomColliderCombiner;
class SegmentAnimatorService;
class SegmentCollider;
class SegmentCombineSystem;
class SegmentDestroySystem;
class SegmentFactory;
class SegmentLights;
class SegmentMeshRenderer;
class SegmentObjects;
class SegmentOutlineService;
class SegmentResidents;
class SegmentRespawnService;
class SegmentSceneObject;
class SegmentSceneObjectGetter;
class SegmentSkinMaterialRepo;
class SegmentStructures;
class TofuRenderData;
struct SegmentAppearanceDef;
struct SegmentBody;

}
