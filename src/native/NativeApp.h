#pragma once

namespace Engine {
class Component;
}

class NativeApp {
public:
    enum class AuthorizationStatus { NotDetermined, Restricted, Denied, Authorized };

    // The phone's general messages, such as links that open the game, go to this component's object.
    static void SetListener(const Engine::Component& component);
    // Android asks for the camera when it is used: nothing is known before.
    static AuthorizationStatus GetCameraAuthorizationStatus() { return AuthorizationStatus::NotDetermined; }
};
