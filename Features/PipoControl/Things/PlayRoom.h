#pragma once

#include <memory>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayRoomTypes.h"
#include "Base/Types/PlayerKeys.h"
#include "Engine/Core/Curve.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Objects/EngineObject.h"
#include "Engine/Tasks/Task.h"
#include "Features/PipoControl/Fwd.h"

// What characters know of the rooms in which players meet. Elsewhere nothing of it is bound.
namespace Nimb::Game {

// What one process of a room tells the others. The catalogue of messages says who may send it, and to whom.
struct BaseNetworkMessage {
    virtual ~BaseNetworkMessage() = default;
    // The room corrects what others must not see before it passes the message on. It is lost when that fails.
    virtual Task<> CheckValidAsync() { return {}; }
};

struct IPlayRoom {
    virtual ~IPlayRoom() = default;
    virtual bool IsConnected() const = 0;
    // The same for all its players, in seconds.
    virtual double Time() const = 0;
    // Does nothing without a room.
    virtual void Send(std::shared_ptr<BaseNetworkMessage> message) = 0;
    // For photos, on this device alone.
    virtual void HidePlayers(bool hidden) = 0;
};

// On the characters of a room.
struct IPlayRoomMember {
    virtual ~IPlayRoomMember() = default;
    virtual const Mid& GetMid() const = 0;
};

// What players of all maps have in common. Lengths are in metres, times in seconds, angles in degrees.
class MultiPlayConstSettings : public Asset {
public:
    // A punch reaches whoever stands in this part of a circle.
    float HitRadius = 4;
    float HitHeight = 4;
    float HitAngle = 220;

    // A throw rises by the angle when the camera is tilted as by default.
    float CameraDefaultTilt = 45;
    float AngleAtDefaultTilt = 45;
    // Where the map does not say.
    Game::ProjectileAimDirectionType ProjectileAimDirectionType = Game::ProjectileAimDirectionType::CameraDirection;

    float NormalAttackCooldown = 1;

    // Whoever is hit flashes some times, each as strong as the curve says from 0 to 1.
    Color HitEffectOverlayColor{0, 0, 0, 0};
    float HitEffectPeriod = 0.15f;
    int HitEffectRepeat = 5;
    Curve HitEffectOverlayColorIntensityCurve;
    Handle<SceneObject> HitEffectVfxTemplate;

    Handle<SceneObject> ProjectileTemplate;
    Handle<SceneObject> ProjectileExplosionTemplate;

    Dictionary<Team, Color> TeamColors;
    // The tops that teams wear.
    Dictionary<Team, PipoFashionKey> TeamFashionKeys;

    static void Describe(Record<MultiPlayConstSettings>& record);
};

}
