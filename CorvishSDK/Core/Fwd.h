#pragma once

#include "Engine/Native/Fwd.h"
#include "Engine/Objects/Fwd.h"
#include "Engine/Records/Fwd.h"

// The maker's services as this program knows them: accounts, notifications, languages, events. Its names stay apart
// from those of the game, so they are written in full elsewhere: CorvishSDK::Log.
namespace Nimb::CorvishSDK {

using namespace Engine;

class JsonValue;
class LoginSession;
class QuintarelGameObject;
enum class Environment;
enum class GameLanguage;
enum class LoginPlatform;
enum class ResponseCode;
struct IGoogleEventListener;
struct IGoogleInAppBillingListener;
struct IQuintarelGameObjectListener;
struct LinkStatus;
struct Member;

}
