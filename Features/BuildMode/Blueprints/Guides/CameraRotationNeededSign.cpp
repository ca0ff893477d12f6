/*
 * Shows a sign once each guided block has been hidden from the camera for longer than a delay.
 * Every update asks the provider for the guided blocks and the checker whether they are hidden,
 * and the time at which that began is kept between updates.
 */
#include "Features/BuildMode/Blueprints/Guides/CameraRotationNeededSign.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Blueprints/Guides/SelectedTutorialBlockProvider.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"

namespace Nimb::Game {

// The player may go on wherever he sees an outline.
bool CameraRotationNeededSign::IsNextHidden() const {
    if (_flagCollection->HideGuides) return false;
    const std::vector<BlockNode> guided = _selectedBlock->GetGuidedBlocks();
    // The check for an empty list is needed because all_of is true for one, which would show the
    // sign with nothing to look for.
    return !guided.empty() && std::ranges::all_of(guided, [this](const BlockNode& block) {
        return _hiddenBlockChecker->CheckHiddenFromCamera(block);
    });
}

void CameraRotationNeededSign::OnUpdate() {
    if (!IsNextHidden()) {
        _blockHiddenTime.reset();
    } else if (!_blockHiddenTime) {
        // Set only on the first hidden update, so that the wait isn't restarted. One visible
        // update resets it.
        _blockHiddenTime = Time::Now();
    }
    // Hidden since 10.0 with a delay of 0.5, the sign comes on after 10.5.
    _rotationNeededSign->SetActive(_blockHiddenTime && Time::Now() - *_blockHiddenTime > _appearDelay);
}

void CameraRotationNeededSign::Describe(ComponentRecord<CameraRotationNeededSign>& record) {
    using Self = CameraRotationNeededSign;
    record.Fields<&Self::_rotationNeededSign, &Self::_appearDelay>();
    record.Injects<&Self::_hiddenBlockChecker, &Self::_selectedBlock, &Self::_flagCollection>();
}

namespace {
const RegisterComponent<CameraRotationNeededSign> registeredCameraRotationNeededSign;
}

}
