/*
 * Keeps a base mask and at most one override with its owner, and passes the one in force to the
 * provider, which culling reads, and to the observable value.
 */
#include "World/Core/RenderMaskManager.h"

namespace Nimb::Game {

RenderMaskManager::RenderMaskManager(RenderMaskProvider& provider)
    : _provider(provider), _renderMask(provider.RenderMask), _base(provider.RenderMask) {}

void RenderMaskManager::Set(RenderMask renderMask) {
    _base = renderMask;
    // During an override the mask is only kept, and UnsetOverride applies the latest one.
    if (!_overrideKey) Apply(renderMask);
}

void RenderMaskManager::SetOverride(RenderMask renderMask, const FlagOwner& key) {
    if (_overrideKey) return;
    _overrideKey = key;
    Apply(renderMask);
}

void RenderMaskManager::UnsetOverride(const FlagOwner& key) {
    // Also returns when there is no override, since an empty optional differs from every key.
    if (_overrideKey != key) return;
    _overrideKey.reset();
    Apply(_base);
}

void RenderMaskManager::Apply(RenderMask renderMask) {
    _provider.RenderMask = renderMask;
    _renderMask.Set(renderMask);
}

void RenderMaskManagerUtils::SetRenderMaskAllTrueUnderLOD(RenderMaskManager& manager, LOD lod) {
    manager.Set(MakeRenderMaskThatAllTrueUnderSelf(lod));
}

}
