#include "Features/BuildMode/Blueprints/Guides/CameraRotationNeededSign.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildMode/Blueprints/BuildTutorialProgress.h"
#include "Features/BuildMode/Blueprints/Guides/HiddenBlockChecker.h"
#include "Features/BuildMode/Structures/BuildModeFlagCollection.h"

namespace Nimb::Game {

bool CameraRotationNeededSign::IsNextHidden() const {
    const std::vector<BlockNode>& left = _tutorialProgress->BlocksToPlace();
    return !_flagCollection->HideGuides && !left.empty() && _hiddenBlockChecker->CheckHiddenFromCamera(left.front());
}

void CameraRotationNeededSign::OnUpdate() {
    if (!IsNextHidden()) {
        _blockHiddenTime.reset();
    } else if (!_blockHiddenTime) {
        _blockHiddenTime = Time::Now();
    }
    _rotationNeededSign->SetActive(_blockHiddenTime && Time::Now() - *_blockHiddenTime > _appearDelay);
}

void CameraRotationNeededSign::Describe(ComponentRecord<CameraRotationNeededSign>& record) {
    using Self = CameraRotationNeededSign;
    record.Fields<&Self::_rotationNeededSign, &Self::_appearDelay>();
    record.Injects<&Self::_hiddenBlockChecker, &Self::_tutorialProgress, &Self::_flagCollection>();
}

namespace {
const RegisterComponent<CameraRotationNeededSign> registeredCameraRotationNeededSign;
}

}
