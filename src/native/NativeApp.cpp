/*
 * Only the name of the component's object crosses to Java, not the component itself.
 */
#include "native/NativeApp.h"

#include "engine/phone/Java.h"
#include "engine/scene/SceneObject.h"

void NativeApp::SetListener(const Engine::Component& component) {
    Engine::JavaClass("com.NativeUtilities.ZuvekEngineInterface")
        .Call("RegisterCallback", component.GetObject().GetName());
}
