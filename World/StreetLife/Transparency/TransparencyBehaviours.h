/*
 * Ties a fade to a component's life: enabling it makes the service transparent and tweens the
 * alpha down from 1, disabling it stops the tween and puts the looks back.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tweens/Tween.h"
#include "World/StreetLife/Transparency/StreetTransparency.h"

namespace Nimb::Game {

// Fades all of a kind while it is enabled.
template <class Service>
class TransparencyBehaviour : public Component {
public:
    void OnEnable() override {
        // When it is transparent already no second fade starts here, which would bring the alpha
        // back to 1.
        if (!_transparencyService->Activate()) return;
        const auto set = [this](float alpha) { _transparencyService->SetAlpha(alpha); };
        _fade = TweenValue<float>([] { return 1.0f; }, set, _targetAlpha, _duration).SetTarget(*this);
    }
    void OnDisable() override {
        // Killed first, as the setter it calls holds this component and its service.
        _fade.Kill();
        _transparencyService->Deactivate();
    }
    static void Describe(ComponentRecord<TransparencyBehaviour>& record) {
        record.template Field<&TransparencyBehaviour::_targetAlpha>();
        record.template Field<&TransparencyBehaviour::_duration>();
        record.Inject(&TransparencyBehaviour::_transparencyService);
    }

private:
    float _targetAlpha = 0.4f;
    // In seconds.
    float _duration = 0.6f;
    // Comes by injection through Describe and must be set before the component is enabled.
    Service* _transparencyService = nullptr;
    Tween _fade;
};

class VehicleTransparencyBehaviour : public TransparencyBehaviour<VehicleTransparencyService> {};
class StreetPipoTransparencyBehaviour : public TransparencyBehaviour<StreetPipoTransparencyService> {};

}
