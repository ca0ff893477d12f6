/*
 * Declares the camera types by name, so that headers can refer to them without including their
 * definitions. It also opens the engine, base, data, model and framework namespaces inside
 * Nimb::Game for whoever includes it.
 */
#pragma once

#include "Framework/Widgets/Fwd.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Data {

class CameraConfigTable;

}

namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;
using namespace Model;
using namespace Framework;

class CameraArm;
class CameraArmTweenerProvider;
class CameraDistanceRangeOverride;
class CameraFSMFactory;
class CameraHandlerFactory;
class CameraOwnership;
class CameraPassFactory;
class CameraSystem;
class CellBoundCameraService;
class CompositePass;
class FrameBufferManager;
class GameModeCameraPostprocess;
class GestureFrameBuffer;
class GestureHandler;
class GlobalCameraGraph;
class MainCameraProvider;
class OrbitCameraFSMFactory;
class SimpleCameraHandler;
class VirtualCamera;
class VirtualCameraFSM;
class VirtualCameraMixer;
/* An enum declared this way can already be held by value. Its underlying type, int here, must be
   the same in the definition. */
enum class CameraBlendingEaseType;
enum class CameraStateFlag : int;
struct CameraArmConfig;
struct CameraArmInitialState;
struct CameraChange;
struct CameraHandlerOptions;
struct ICameraArmTweenHelper;
struct ICameraArmTweener;
struct ICameraHandler;
struct IRecommendedCameraStateProvider;
struct ITransitionTrigger;
struct IVirtualCamera;
struct MouseRightClickFrameBuffer;
class TriggerCollection;

}
