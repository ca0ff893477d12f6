/*
 * Adds up the blocks of a structure and shows one total for the normal and one for the special
 * ones. The analyze service sorts the blocks into the two lists, and the local Show treats both
 * alike.
 */
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"

#include "Base/Interface/Texts.h"
#include "Game/Rules/Structures/StructureBlockTypeAnalyzeService.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIBlockAmountContainPresenter> registeredUIBlockAmountContainPresenter;

void Show(const std::vector<BlockKeyAndAmount>& blocks, const Handle<UIText>& text,
          const Handle<Framework::SimpleFSMController>& states) {
    int sum = 0;
    for (const BlockKeyAndAmount& block : blocks) sum += block.Amount;
    SetText(text, ToStringInCommaStyle(sum));
    // The comparison serves as the number of the state: a sum of 250 gives false, state 0, and a
    // sum of 0 gives true, state 1. An empty list counts as 0.
    states->TransitionToState(sum < 1);
}

}

void UIBlockAmountContainPresenter::LoadContents(const StructureModel& model) {
    // Alternative blocks are asked for as special ones, so they belong to the second total.
    const auto blocks = _structureBlockTypeAnalyzeService->GetBlockInfos(model, AltBlocks::CountAsSpecial);
    Show(blocks.Normal, _normalBlockAmountText, _normalBlockFSMController);
    Show(blocks.Special, _specialBlockAmountText, _specialBlockFSMController);
}

void UIBlockAmountContainPresenter::Describe(ComponentRecord<UIBlockAmountContainPresenter>& record) {
    using Self = UIBlockAmountContainPresenter;
    record.Fields<&Self::_normalBlockAmountText, &Self::_specialBlockAmountText, &Self::_normalBlockFSMController,
                  &Self::_specialBlockFSMController>();
    record.Injects<&Self::_structureBlockTypeAnalyzeService>();
}

}
