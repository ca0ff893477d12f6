/*
 * Declares the component that presents the player's membership in one of three states. FindStatus
 * yields a Status and Show takes one, so deciding and displaying stay apart; two state
 * controllers, a timer and the texts are at hand for the display.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Data {
struct MembershipSettings;
}

namespace Nimb::Framework {
class SimpleFSMController;
class UIElementTimer;
}

namespace Nimb::Game {

struct IAcquisitionGuideService;
struct IBuildModeMembershipBlockAvailability;

// Says how long the player is a member, and leads him to where he becomes one.
class UIBlockInventoryMembershipPresenter : public Component {
public:
    void OnStart() override;
    void HandleOnClickGotoPurchaseMembership();
    static void Describe(ComponentRecord<UIBlockInventoryMembershipPresenter>& record);

private:
    enum class Status { Active, Expired, CountingDown };

    void Refresh();
    Status FindStatus() const;
    void Show(Status status);

    Handle<Framework::SimpleFSMController> _membershipStatusTextController;
    Handle<Framework::SimpleFSMController> _membershipTypeFsmController;
    Handle<Framework::UIElementTimer> _membershipExpireTimer;
    // This and the raw pointers below start as null and are not owned here, so they must be set
    // before the first use.
    IBuildModeMembershipBlockAvailability* _availability = nullptr;
    const MembershipSettings* _settings = nullptr;
    IAcquisitionGuideService* _guides = nullptr;
    const IClock* _clock = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Kept as a member so that listening lasts beyond the method that subscribes.
    Subscription _updates;
};

}
