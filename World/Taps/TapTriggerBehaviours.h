/*
 * Ties scene components to the tap chains. A trigger adds itself to its chain when enabled and
 * removes itself when disabled, with itself as the key. The chain then calls HandleTap, which in
 * TapTriggerBehaviour looks up the other component as the handler interface and returns that one's
 * answer. Initialize has to come before enabling, because the priority is read at that moment.
 */
#pragma once

#include "Base/Types/DebugLogger.h"
#include "Engine/Objects/ComponentRecord.h"
#include "World/Taps/TapHandlerChain.h"
#include "World/Taps/TapSteps.h"

// Components that hear of taps on one kind of thing while they are enabled.
namespace Nimb::Game {

template <class Chain>
class TapTriggerBehaviourBase : public Component {
public:
    using Argument = typename Chain::Argument;

    void OnEnable() override {
        const auto handle = [this](const Argument& argument) { return HandleTap(argument); };
        // The chain gets a copy of the priority, so a later SetPriority has no effect until the
        // next enabling. Without a chain the component stays silent.
        if (_chain) _chain->Add(*this, _priority, handle);
    }
    void OnDisable() override {
        if (_chain) _chain->Remove(*this);
    }
    static void Describe(ComponentRecord<TapTriggerBehaviourBase>& record) {
        record.template Field<&TapTriggerBehaviourBase::_priority>();
        record.Inject(&TapTriggerBehaviourBase::_chain);
    }

protected:
    // Whether it takes the tap.
    virtual bool HandleTap(const Argument& argument) = 0;
    // Before it is enabled.
    void SetPriority(int priority) { _priority = priority; }

private:
    int _priority = TapSteps::Buildings;
    Optional<Chain> _chain;
};

using PipoTapTriggerBehaviourBase = TapTriggerBehaviourBase<PipoTapHandlerChain>;
using SegmentTapTriggerBehaviourBase = TapTriggerBehaviourBase<SegmentTapHandlerChain>;
using SiteTapTriggerBehaviourBase = TapTriggerBehaviourBase<SiteTapHandlerChain>;
using SiteGroupTapTriggerBehaviourBase = TapTriggerBehaviourBase<SiteGroupTapHandlerChain>;

// Hands taps on to another component.
template <class Chain, class Handler>
class TapTriggerBehaviour : public TapTriggerBehaviourBase<Chain> {
public:
    using typename TapTriggerBehaviourBase<Chain>::Argument;

    void Initialize(Component& handler, int priority = TapSteps::Buildings) {
        _handler = handler;
        this->SetPriority(priority);
    }
    static void Describe(ComponentRecord<TapTriggerBehaviour>& record) {
        record.template Extends<TapTriggerBehaviourBase<Chain>>();
        record.template Field<&TapTriggerBehaviour::_handler>();
    }

protected:
    // A missing or unfit handler is logged and answers false, so the chain goes on to its next
    // callback.
    bool HandleTap(const Argument& argument) override {
        const DebugLogger logger(this->Class().Name);
        if (!_handler) return logger.Error(this, "Handler가 null입니다."), false;
        // A cross cast: Component and Handler need not be related, only the object must derive
        // from both.
        auto* handler = dynamic_cast<Handler*>(_handler.Get());
        if (!handler) return logger.Error(this, "Handler의 타입이 잘못되었습니다: " + _handler->Class().Name), false;
        // Picks the call when compiled. IEmptySpaceTapHandler takes no argument and gets the
        // second form, while a cell handler gets its FCell2.
        if constexpr (requires { handler->HandleTap(argument); }) {
            return handler->HandleTap(argument);
        } else {
            return handler->HandleTap();
        }
    }

private:
    Handle<Component> _handler;
};

// By now the tap has been dispatched, so true only keeps it from later callbacks of the after
// chain.
struct IAfterTapHandler {
    virtual ~IAfterTapHandler() = default;
    virtual bool HandleTap(const Ray& ray) = 0;
};
struct ICellTapHandler {
    virtual ~ICellTapHandler() = default;
    virtual bool HandleTap(const FCell2& cell) = 0;
};
struct IEmptySpaceTapHandler {
    virtual ~IEmptySpaceTapHandler() = default;
    virtual bool HandleTap() = 0;
};
struct IPipoTapHandler {
    virtual ~IPipoTapHandler() = default;
    virtual bool HandleTap(const PipoTapResult& result) = 0;
};
struct ISegmentTapHandler {
    virtual ~ISegmentTapHandler() = default;
    virtual bool HandleTap(const RaycastHit& hit) = 0;
};
struct ISiteTapHandler {
    virtual ~ISiteTapHandler() = default;
    virtual bool HandleTap(const RaycastHit& hit) = 0;
};

// Each pairs a chain with the interface whose HandleTap takes that chain's argument, or none.
class AfterTapTriggerBehaviour : public TapTriggerBehaviour<AfterTapHandlerChain, IAfterTapHandler> {};
class CellTapTriggerBehaviour : public TapTriggerBehaviour<CellTapHandlerChain, ICellTapHandler> {};
class EmptySpaceTapTriggerBehaviour : public TapTriggerBehaviour<EmptySpaceTapHandlerChain, IEmptySpaceTapHandler> {};
class PipoTapTriggerBehaviour : public TapTriggerBehaviour<PipoTapHandlerChain, IPipoTapHandler> {};
class SegmentTapTriggerBehaviour : public TapTriggerBehaviour<SegmentTapHandlerChain, ISegmentTapHandler> {};
class SiteTapTriggerBehaviour : public TapTriggerBehaviour<SiteTapHandlerChain, ISiteTapHandler> {};

}
