#pragma once

#include "Base/Interface/Fwd.h"
#include "Base/Scenes/Fwd.h"
#include "Base/Time/Fwd.h"
#include "Base/Types/Fwd.h"
#include "Data/Preferences/Fwd.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Framework {

using namespace Engine;
using namespace Base;
using namespace Data;

class BackKeyHandler;
class BackKeyIgnoreFlag;
class BackKeyManager;
class GlobalEventBus;
class InputIgnoreFlag;
class LoadingFlagScope;
class RedispatchPointerWhenOffLayerIgnoreFlag;
class SceneObjectEventBus;
class SceneObjectModder;
class SceneObjectRegistry;
class SceneObjectResolverRegistry;
class SystemServiceContainer;
class TouchIgnoreFlag;
class UILayerManager;
enum class UILayerType;
struct IAlert;
struct IBackKeyIgnoreHandler;
struct IFeatureLock;
struct ILoadingFlag;
struct IPrompt;
struct ISceneObjectResolver;
struct ISoundPlayer;
struct IYesNoPopupOpener;

}
