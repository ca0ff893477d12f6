#pragma once

#include "Engine/Entities/Fwd.h"
#include "Engine/Rendering/Fwd.h"
#include "Framework/Assets/Fwd.h"
#include "Model/Events/Fwd.h"
#include "Model/Records/Fwd.h"
#include "World/Core/Fwd.h"
#include "World/Pipos/Fwd.h"

namespace Nimb::Game {

using namespace Model;

class SegmentAnimatorService;
class SegmentDestroySystem;
class SegmentFactory;
class SegmentMeshRenderer;
class SegmentOutlineService;
class SegmentSceneObject;
class SegmentSceneObjectGetter;
class SegmentSkinMaterialRepo;
class StructureMeshRepo;
struct SegmentAppearanceDef;

}
