#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

struct ChangeAdminMessage;
struct IPlayRoom;

// Tells the player who has left the room, when he is its host from then on, and when nothing comes from it any more.
class MultiPlayMemberNotices : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<MultiPlayMemberNotices>& record);

private:
    void TellWhoLeft(const MultiPlayPipoController& player);
    void TellNewHost(const ChangeAdminMessage& message) const;

    MultiPlayManager* _room = nullptr;
    MultiPlayEventBus* _multiPlayEventBus = nullptr;
    const PlayMapGlobalVariableStorage* _globalVariableStorage = nullptr;
    const IPlayRoom* _connection = nullptr;
    Framework::Alert* _alert = nullptr;
    bool _isClosing = false, _isSilent = false;
    // Of those who left shortly after each other.
    int _leaverCount = 0;
    double _lastLeave = 0;
    Subscriptions _news;
};

}
