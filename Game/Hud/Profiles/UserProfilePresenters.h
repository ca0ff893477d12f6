#pragma once

#include <map>

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Hud/Profiles/UserProfilePopupOpener.h"
#include "Game/Travel/Profiles/UserProfileServant.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"

namespace Nimb::Game {

using RepresentativeImages = std::map<RepresentativeImageSlotType, Handle<Texture>>;

// What the profiles of the player and of others have in common.
class UIUserProfileCommonPresenter : public Component {
public:
    virtual void LoadContents(UserProfileModelPointer model);
    virtual void HandleClickResisterSlotImage(int) {}
    // Null empties the slot.
    void ApplyRepresentativeImage(RepresentativeImageSlotType slotType, Texture* image);
    // The pictures that are shown now.
    RepresentativeImages ExposeImage() const;

    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIUserProfileCommonPresenter>& record);

protected:
    // Loads the pictures that there are.
    virtual void ShowSlots();

    UserProfileModelPointer Model;
    Subscriptions _subscriptions;
    // Only the player himself is asked for a picture.
    enum class SlotState { Taken, Empty, Offered };
    std::vector<Handle<SimpleFSMController>> _representativeFSMController;

private:
    void ShowUser(const UserInfoRecord& record);
    void SetSlotEmpty(RepresentativeImageSlotType slotType, bool isEmpty) const;
    IRepresentativeImageView* ImageOf(RepresentativeImageSlotType slotType) const;

    // Its states: a plain card, and the licence of a creator.
    Handle<SimpleFSMController> _creatorLicenseFSMController;
    Handle<ICreatorLicensePresenter> _creatorLicense;
    Handle<PipelineDefComponent> _pipelineDefComponent;
    Handle<UIText> _followCountText, _followerCountText, _totalVisitorCountText, _totalLikeCountText;
    std::vector<Handle<IRepresentativeImageView>> _representativeImages;
    IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

// Another player's profile, with what one can do for him.
class UIUserProfileSomeonePresenter : public UIUserProfileCommonPresenter, public IUIUserProfilePopupInterface {
public:
    void LoadContents(UserProfileModelPointer model) override;
    void HandleClickResisterSlotImage(int slotIndex) override;
    void HandleClickVisitButton();
    void HandleClickFollowButton() { _userProfileServant->Follow(); }
    void HandleClickLikeButton() { _userProfileServant->Like(); }

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIUserProfileSomeonePresenter>& record);

private:
    void ShowVisitButton();
    Task<> BrowseImagesAsync(RepresentativeImageSlotType start);

    Handle<SceneObject> _visitButtonRoot;
    // Their states: not yet, and done.
    Handle<SimpleFSMController> _followFSMController, _likeFSMController;
    Handle<UIText> _visitDescText;
    Owned<UserProfileServant> _userProfileServant;
    Optional<Container> _container;
    Optional<Framework::IFeatureLock> _featureLock;
    Optional<ICurrentGameMode> _gameMode;
    Optional<ISomeoneVillageVisitInfoProvider> _visitInfo;
    Optional<IImmediatelyVillageVisitService> _visits;
    Optional<Alert> _alert;
};

}
