/*
 * Swaps the usual amount text for a second one that counts from an old value to a new one, and
 * swaps back on request. Both requests come as signals, heard only while the component is enabled.
 * The last caller is remembered, and a restore from another caller is ignored. Disabling the
 * component ends the override whoever began it.
 */
#include "Framework/Widgets/Currencies/BlockPieceOverrideBehaviour.h"

#include "Base/Interface/InterfaceTweens.h"
#include "Base/Numbers/NumberText.h"
#include "Base/Scenes/EngineApp.h"
#include "Engine/Injection/SignalBus.h"

namespace Nimb::Framework {

void BlockPieceOverrideBehaviour::OnEnable() {
    _signals += _signalBus->Subscribe<UIBlockPieceOverrideSignal>([this](const auto& signal) { Override(signal); });
    _signals +=
        _signalBus->Subscribe<UIBlockPieceOverrideRestoreSignal>([this](const auto& signal) { Release(signal); });
}

void BlockPieceOverrideBehaviour::OnDisable() {
    _signals.Dispose();
    // During shutdown the texts may be going away too, so they are left alone.
    if (!ApplicationState::IsQuitting()) ReleaseAll();
}

void BlockPieceOverrideBehaviour::Override(const UIBlockPieceOverrideSignal& signal) {
    constexpr float duration = 0.3f;
    // The newest caller takes over. If A overrides and then B does, a restore from A does nothing
    // and one from B ends it.
    _lastCaller = signal.Caller;
    _originalText->Owner().SetActive(false);
    _overrideText->Owner().SetActive(true);
    // Otherwise two counts would write to the same text at once.
    _counting.Kill();
    _counting = DOTextNumberFormat(*_overrideText, static_cast<int>(signal.OldValue.GetValue()),
                                   static_cast<int>(signal.NewValue.GetValue()), duration, &ToStringInCommaStyle);
}

void BlockPieceOverrideBehaviour::Release(const UIBlockPieceOverrideRestoreSignal& signal) {
    if (signal.Caller == _lastCaller) ReleaseAll();
}

void BlockPieceOverrideBehaviour::ReleaseAll() {
    _lastCaller = nullptr;
    // Either text may already be destroyed when this runs from OnDisable, hence the checks.
    if (_originalText) _originalText->Owner().SetActive(true);
    if (_overrideText) _overrideText->Owner().SetActive(false);
}

void BlockPieceOverrideBehaviour::Describe(ComponentRecord<BlockPieceOverrideBehaviour>& record) {
    using Self = BlockPieceOverrideBehaviour;
    record.Fields<&Self::_originalText, &Self::_overrideText>();
    record.Injects<&Self::_signalBus>();
}

namespace {
const RegisterComponent<BlockPieceOverrideBehaviour> registeredBlockPieceOverrideBehaviour;
}

}
