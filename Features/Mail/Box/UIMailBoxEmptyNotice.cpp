/*
 * Shows the player's Pipo in its current costume and starts its animation whenever the notice is
 * enabled. The record is read anew each time, so a changed costume appears at the next enabling.
 */
#include "Features/Mail/Box/UIMailBoxEmptyNotice.h"

#include "Game/Previews/Pipos/PipoAnimationPlayers.h"
#include "Game/Previews/Pipos/UIPipoFullImageRenderPresenter.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

void UIMailBoxEmptyNotice::OnEnable() {
    const auto& costume = _mypoRecord->PipoCostumeAppearance;
    // The costume is optional. Without one a null pointer is passed, as an empty optional must not
    // be dereferenced.
    _pipo->LoadContents(_appearances->ToPipoAppearance(costume ? &*costume : nullptr), {});
    _animation->PlayAnimation();
}

void UIMailBoxEmptyNotice::Describe(ComponentRecord<UIMailBoxEmptyNotice>& record) {
    using Self = UIMailBoxEmptyNotice;
    record.Fields<&Self::_pipo, &Self::_animation>();
    record.Injects<&Self::_mypoRecord, &Self::_appearances>();
}

namespace {
const RegisterComponent<UIMailBoxEmptyNotice> registeredUIMailBoxEmptyNotice;
}

}
