/*
 * Changes what the group at the upper left tells while it is out of sight. A request raises the
 * token and starts ShowAsync, which slides the group out, loads the content and slides it back.
 * The token is compared again after the waits, so an older request gives up once a newer one has
 * come. Hide and Show slide the group for a while without raising the token.
 */
#include "Game/Hud/TopLeftGroupManager.h"

#include "Engine/Tasks/Await.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/TopGroups.h"
#include "Game/Travel/Profiles/UserProfileServant.h"

namespace Nimb::Game {

namespace {
// As long as the group's animation.
constexpr float slideDuration = 0.3f;
}

TopLeftGroupManager::TopLeftGroupManager(const HudViews& views, TopLeftGroupActiveStack& activeStack)
    : _group(views.TopLeft), _activeStack(activeStack) {
    // Taken back with the first content.
    _activeStack.Set(*this, true);
}

Task<> TopLeftGroupManager::MoveUpAsync() {
    _activeStack.Set(*this, false);
    // Both flags are set before the wait: _isHidden keeps others from sliding the group out a
    // second time, and _isHiding tells them that it can still be seen.
    _isHidden = true;
    _isHiding = true;
    co_await Delay(slideDuration);
    _isHiding = false;
}

void TopLeftGroupManager::MoveDown() {
    _activeStack.Unset(*this);
    _isHidden = false;
}

Task<> TopLeftGroupManager::ShowAsync(int token, std::function<void(UITopLeftGroup&)> load) {
    if (!_isHidden) {
        co_await MoveUpAsync();
        // When request 6 comes during the slide of request 5, 5 ends here, while 6 found the group
        // hidden, waits below and loads.
        if (token != _token) co_return;
    }
    if (_isHiding) co_await WaitUntil([this] { return !_isHiding; });
    if (token != _token || !_group) co_return;
    load(*_group);
    MoveDown();
}

int TopLeftGroupManager::Request(std::function<void(UITopLeftGroup&)> load) {
    const int token = ++_token;
    ShowAsync(token, std::move(load));
    return token;
}

int TopLeftGroupManager::ShowMyProfile() {
    _emptyCellType.reset();
    return Request([](UITopLeftGroup& group) { group.LoadContentsAsMyProfile(); });
}

int TopLeftGroupManager::ShowOtherUserWaiting() {
    _emptyCellType.reset();
    return Request([](UITopLeftGroup& group) { group.LoadContentsAsOtherUserWaiting(); });
}

int TopLeftGroupManager::Show(EmptyCellType emptyCellType) {
    // The same kind again keeps its content and its token, so the token that a caller holds stays
    // valid.
    if (!NeedUpdate(emptyCellType)) return _token;
    _emptyCellType = emptyCellType;
    return Request([emptyCellType](UITopLeftGroup& group) { group.LoadContents(emptyCellType); });
}

void TopLeftGroupManager::SetOtherUser(int token, const UserInfoRecord& userInfoRecord,
                                       UserProfileServant& userProfileServant, bool showFootprintNotice,
                                       CancellationToken visitEffectCancellationToken) {
    _emptyCellType.reset();
    SetOtherUserAsync(token, userInfoRecord, userProfileServant, showFootprintNotice, visitEffectCancellationToken);
}

// Takes the user by value and the servant by handle, since the caller's references may be gone
// after the waits.
Task<> TopLeftGroupManager::SetOtherUserAsync(int token, UserInfoRecord user, Handle<UserProfileServant> servant,
                                              bool showFootprintNotice, CancellationToken visitEffect) {
    if (_isHiding) co_await WaitUntil([this] { return !_isHiding; });
    // One frame more lets content that waited for the same slide load first, so that it does not
    // replace this one.
    co_await NextFrame();
    if (token != _token || !_group || !servant) co_return;
    _group->LoadContentsAsOtherUser(user, *servant, showFootprintNotice, visitEffect);
}

void TopLeftGroupManager::HideAndClear(int token) {
    if (token != _token) return;
    _emptyCellType.reset();
    // Loads that still wait find their token outdated and give up.
    ++_token;
    if (!_isHidden) MoveUpAsync();
}

int TopLeftGroupManager::Hide() {
    if (!_isHidden) MoveUpAsync();
    return _token;
}

void TopLeftGroupManager::Show(int token) {
    if (token == _token) MoveDown();
}

void TopLeftGroupHideBehaviour::OnEnable() {
    // Takes a token only when it does the hiding itself, so that closing this screen does not
    // bring back a group that was hidden before.
    if (_topLeftGroupManager && !_topLeftGroupManager->IsHidden()) _token = _topLeftGroupManager->Hide();
}
void TopLeftGroupHideBehaviour::OnDisable() {
    const std::optional<int> token = std::exchange(_token, {});
    if (token && _topLeftGroupManager) _topLeftGroupManager->Show(*token);
}
void TopLeftGroupHideBehaviour::Describe(ComponentRecord<TopLeftGroupHideBehaviour>& record) {
    record.Injects<&TopLeftGroupHideBehaviour::_topLeftGroupManager>();
}

namespace {
const RegisterComponent<TopLeftGroupHideBehaviour> registeredTopLeftGroupHideBehaviour;
}

}
