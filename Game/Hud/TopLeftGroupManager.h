#pragma once

#include <functional>
#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Openers/Hud.h"

namespace Nimb::Game {

// Slides the group out, changes whose place it tells of, and slides it back. Each content has a token of its own, and
// what belongs to an older one does nothing.
class TopLeftGroupManager : public Object, public ITopLeftGroupManager {
public:
    using Interfaces = Types<ITopLeftGroupManager>;
    TopLeftGroupManager(const HudViews& views, TopLeftGroupActiveStack& activeStack);

    int ShowMyProfile() override;
    int ShowOtherUserWaiting() override;
    void SetOtherUser(int token, const UserInfoRecord& userInfoRecord, UserProfileServant& userProfileServant,
                      bool showFootprintNotice, CancellationToken visitEffectCancellationToken) override;
    int Show(EmptyCellType emptyCellType) override;
    bool NeedUpdate(EmptyCellType emptyCellType) const override { return _emptyCellType != emptyCellType; }
    void HideAndClear(int token) override;

    // For a while, as panels over the world do.
    int Hide();
    void Show(int token);
    bool IsHidden() const { return _isHidden; }

private:
    int Request(std::function<void(UITopLeftGroup&)> load);
    Task<> ShowAsync(int token, std::function<void(UITopLeftGroup&)> load);
    Task<> SetOtherUserAsync(int token, UserInfoRecord user, Handle<UserProfileServant> servant,
                             bool showFootprintNotice, CancellationToken visitEffect);
    Task<> MoveUpAsync();
    void MoveDown();

    const Handle<UITopLeftGroup> _group;
    TopLeftGroupActiveStack& _activeStack;
    int _token = 0;
    std::optional<EmptyCellType> _emptyCellType;
    bool _isHidden = true;
    bool _isHiding = false;
};

// Belongs to screens that take the place of the group while they are shown.
class TopLeftGroupHideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<TopLeftGroupHideBehaviour>& record);

private:
    Optional<TopLeftGroupManager> _topLeftGroupManager;
    // Empty while it hides nothing.
    std::optional<int> _token;
};

}
