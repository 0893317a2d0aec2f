// A film's picture, made of three grey ones: its brightness, and two for the colours.
#pragma texture _Brightness
#pragma texture _Blue
#pragma texture _Red
#pragma tint _Color
#pragma keyword HD_COLOR

void main() {
    float brightness = 1.1644 * (texture(_Brightness, _BrightnessUV).r - 0.0627);
    float blue = texture(_Blue, _BlueUV).r - 0.502;
    float red = texture(_Red, _RedUV).r - 0.502;
#ifdef HD_COLOR
    drawn = vec4(brightness + vec3(1.7927 * red, -0.2132 * blue - 0.5329 * red, 2.1124 * blue), 1.0) * tint;
#else
    drawn = vec4(brightness + vec3(1.5960 * red, -0.3918 * blue - 0.8130 * red, 2.0172 * blue), 1.0) * tint;
#endif
}
