/*
 * Fills the effects for paid or gained items and for special blocks, then starts their motion. The
 * objects come from pools, so each LoadContents has to overwrite what the last use left.
 */
#include "Game/Previews/Spending/UISpendEffects.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/SceneObjects.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISpendItemEffect> registeredUISpendItemEffect;
const RegisterComponent<UISpendSpecialBlockEffect> registeredUISpendSpecialBlockEffect;

}

void UISpendItemEffect::LoadContents(Sprite* icon, int amount) {
    // Set both ways, as a reused effect may have had its icon switched off the last time.
    SetGOActive(*_icon, icon != nullptr);
    _icon->Sprite = icon;
    SetText(_amountText, ToStringInCommaStyle(amount));
    // Last, so the motion starts with the new contents.
    _tweenerGroup->Play();
}

void UISpendItemEffect::Describe(ComponentRecord<UISpendItemEffect>& record) {
    using Self = UISpendItemEffect;
    record.Fields<&Self::_icon, &Self::_amountText, &Self::_tweenerGroup>();
}

void UISpendSpecialBlockEffect::LoadContents(const Data::BlockDetailInfo& info, int amount) {
    _blockMesh->LoadContents(info);
    SetText(_amountText, amount);
    _tweener->Play();
}

void UISpendSpecialBlockEffect::Describe(ComponentRecord<UISpendSpecialBlockEffect>& record) {
    using Self = UISpendSpecialBlockEffect;
    record.Fields<&Self::_blockMesh, &Self::_tweener, &Self::_amountText>();
}

}
