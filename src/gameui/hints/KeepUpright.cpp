/*
 * Sets the transform's angles to zero on enabling and at each late update.
 */
#include "gameui/hints/KeepUpright.h"

#include "engine/scene/Transform.h"

void KeepUpright::StandUp() {
    GetTransform().SetAngles({});
}
