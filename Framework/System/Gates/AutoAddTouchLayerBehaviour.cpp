#include "Framework/System/Gates/AutoAddTouchLayerBehaviour.h"

#include "Engine/Input/TouchLayer.h"
#include "Engine/Objects/Scene.h"

namespace Nimb::Framework {

namespace {
const RegisterComponent<AutoAddTouchLayerBehaviour> registeredAutoAddTouchLayerBehaviour;
}

void AutoAddTouchLayerBehaviour::OnEnable() {
    if (!_layer) _layer = GetComponent<TouchLayer>();
    AddLayer();
    _sceneLoaded = Scenes::OnLoaded().Subscribe([this](Scene&) { AddLayer(); });
}

void AutoAddTouchLayerBehaviour::OnDisable() {
    _sceneLoaded.Dispose();
    if (_layer) TouchManager::Instance().RemoveLayer(*_layer);
}

void AutoAddTouchLayerBehaviour::AddLayer() {
    if (_layer) TouchManager::Instance().AddLayer(*_layer, _layerIndex);
}

void AutoAddTouchLayerBehaviour::Describe(ComponentRecord<AutoAddTouchLayerBehaviour>& record) {
    using Self = AutoAddTouchLayerBehaviour;
    record.Fields<&Self::_layer, &Self::_layerIndex>();
}

}
