/*
 * Names the scene types without defining them, so that headers can refer to them by pointer or
 * reference and include less.
 */
#pragma once

#include "Base/Geometry/Fwd.h"
#include "Base/Time/Fwd.h"
#include "Base/Types/Fwd.h"
#include "Engine/Animation/Fwd.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Rendering/Fwd.h"
#include "Engine/Timelines/Fwd.h"
#include "Engine/Tweens/Fwd.h"

namespace Nimb::Base {

class ActionBehaviour;
class ActiveStack;
class EngineApp;
class HideFlag;
class MeshCombineResult;
class SceneObjectGroup;
class SceneObjectPoolManager;
class TriggerBehaviourBase;
class VisibleFlag;
struct AssetAddress;
struct CostumeMeshRenderSetting;
struct CustomLighting;
struct IGameSceneLoader;
struct IVisibleFlag;
struct MeshAndMaterial;
struct UICameraHideFlag;
struct WorldCameraHideFlag;

/* A default argument may be given only once, so the definition of the template must not repeat it. */
template <class T = SceneObject>
class SceneObjectPool;

}
