#pragma once

#include "Base/Scenes/Actions.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Native/Sharing/ShareSheet.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Fwd.h"

namespace Nimb::Game {

// Hands the picture that is shown to other programs.
class ShareImageBehaviour : public ActionBehaviour {
public:
    // Does nothing without a picture.
    void Execute() override;
    void ShareImage(const Texture2D& picture);
    // Until a picture was shared. Cancelled when the button goes, or somebody else waits.
    Task<bool> WaitForSharingAsync();

    void OnDisable() override;
    static void Describe(ComponentRecord<ShareImageBehaviour>& record);

private:
    void HandleShared(ShareSheet::Result result);

    Handle<RawImage> _target;
    Framework::Alert* _alert = nullptr;
    std::optional<CompletionSource<bool>> _result;
};

}
