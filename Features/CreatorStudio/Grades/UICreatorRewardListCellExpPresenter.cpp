/*
 * Spreads the progress around one node over two half bars, and uses the same number to place the
 * player's picture along the cell.
 */
#include "Features/CreatorStudio/Grades/UICreatorRewardListCellExpPresenter.h"

#include <algorithm>

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICreatorRewardListCellExpPresenter> registeredUICreatorRewardListCellExpPresenter;
}

void UICreatorRewardListCellExpPresenter::SetProgress(float progress, ShowPlayer showPlayer) const {
    // The left half fills from -0.5 to 0 and the right one from 0 to 0.5. At -0.25 the left is
    // half full and the right empty; at 0.25 the left is full and the right half full. The clamp
    // keeps values beyond that range at empty or full.
    _leftBar->FillAmount = std::clamp(2 * progress + 1, 0.0f, 1.0f);
    _rightBar->FillAmount = std::clamp(2 * progress, 0.0f, 1.0f);
    _centerCircle->SetActive(progress >= 0);
    _player->Owner().SetActive(showPlayer == ShowPlayer::Yes);
    if (showPlayer == ShowPlayer::No) return;
    if (const auto& looks = _mypoRecord->PipoCostumeAppearance) _playerPicture->LoadContents(*looks);
    const float width = Owner().GetRectTransform().Size().x;
    // Only x moves. In a cell 200 wide, a progress of 0.25 puts the picture 50 to the right of its
    // anchor.
    _player->SetAnchoredPosition({progress * width, _player->AnchoredPosition().y});
}

void UICreatorRewardListCellExpPresenter::Describe(ComponentRecord<UICreatorRewardListCellExpPresenter>& record) {
    using Self = UICreatorRewardListCellExpPresenter;
    record.Fields<&Self::_leftBar, &Self::_rightBar, &Self::_centerCircle, &Self::_player, &Self::_playerPicture>();
    record.Injects<&Self::_mypoRecord>();
}

}
