/*
 * Multiplies the visible size from the base class by the scaler, axis by axis: 1600 x 900 with a
 * scaler of 2 x 1 becomes 3200 x 900.
 */
#include "promo/crosspromo/ResettableRepositionToResizeCam.h"

#include "engine/data/Describe.h"

void ResettableRepositionToResizeCam::Describe(Engine::Class<ResettableRepositionToResizeCam>& type) {
    type.Base<RepositionToResizeCam>().Field("scaler", &ResettableRepositionToResizeCam::m_Scaler);
}

Engine::Vector2 ResettableRepositionToResizeCam::GetVisibleSize() const {
    const Engine::Vector2 visible = RepositionToResizeCam::GetVisibleSize();
    return {visible.x * m_Scaler.x, visible.y * m_Scaler.y};
}
