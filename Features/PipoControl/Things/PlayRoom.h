#pragma once

#include <memory>

#include "Base/Types/PlayerKeys.h"
#include "Engine/Objects/EngineObject.h"
#include "Features/PipoControl/Fwd.h"

// What characters know of the rooms in which players meet. Elsewhere nothing of it is bound.
namespace Nimb::Game {

enum class PlayerActionType { None, MeleeAttack, RangeAttack };
enum class EnabledType { Enabled, Disabled };
enum class ProjectileAimDirectionType { CameraDirection, PipoDirection };

struct PlayRoomMessage {
    virtual ~PlayRoomMessage() = default;
};

struct IPlayRoom {
    virtual ~IPlayRoom() = default;
    virtual bool IsConnected() const = 0;
    // The same for all its players, in seconds.
    virtual double Time() const = 0;
    // To all of them.
    virtual void Send(std::shared_ptr<const PlayRoomMessage> message) = 0;
    // For photos, on this device alone.
    virtual void HidePlayers(bool hidden) = 0;
};

// On the characters of a room.
struct IPlayRoomMember {
    virtual ~IPlayRoomMember() = default;
    virtual const Mid& GetMid() const = 0;
};

class MultiPlayConstSettings : public Asset {
public:
    float CameraDefaultTilt = 0;
    float AngleAtDefaultTilt = 0;
    Game::ProjectileAimDirectionType ProjectileAimDirectionType = Game::ProjectileAimDirectionType::CameraDirection;
    // In seconds.
    float NormalAttackCooldown = 0;

    static void Describe(Record<MultiPlayConstSettings>& record);
};

}
