/*
 * Passes the shown picture to the share sheet and tells the player, and whoever waits, once it was
 * shared. Any other result leaves the waiting task open, so that a later attempt can still
 * complete it.
 */
#include "Features/Showcase/Pictures/ShareImageBehaviour.h"

#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<ShareImageBehaviour> registeredShareImageBehaviour;
}

void ShareImageBehaviour::Execute() {
    // The cast gives null for a missing texture and for one of another kind, and neither is
    // shared.
    if (const auto* picture = dynamic_cast<const Texture2D*>(_target->Texture.Get())) ShareImage(*picture);
}

void ShareImageBehaviour::ShareImage(const Texture2D& picture) {
    ShareSheet::SharePicture(picture, "Image.png",
                             [self = Handle(this)](ShareSheet::Result result, const std::string&) {
                                 if (self) self->HandleShared(result);
                             });
}

void ShareImageBehaviour::HandleShared(ShareSheet::Result result) {
    if (result != ShareSheet::Result::Shared) return;
    _alert->Pop(RepresentativeImageTextKeys::CompleteShareImage);
    // Emptied before completing, so that a waiter who resumes at once can wait anew without
    // meeting the old source.
    if (auto waiting = std::exchange(_result, std::nullopt)) waiting->TrySetResult(true);
}

Task<bool> ShareImageBehaviour::WaitForSharingAsync() {
    OnDisable();
    return _result.emplace().GetTask();
}

void ShareImageBehaviour::OnDisable() {
    if (auto waiting = std::exchange(_result, std::nullopt)) waiting->TrySetCancelled();
}

void ShareImageBehaviour::Describe(ComponentRecord<ShareImageBehaviour>& record) {
    using Self = ShareImageBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_target>();
    record.Injects<&Self::_alert>();
}

}
