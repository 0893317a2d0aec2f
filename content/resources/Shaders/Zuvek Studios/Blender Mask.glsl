// What is inside the blender, seen only through its glass: a mask that lies in the world.
#pragma texture _MainTex
#pragma tint _Color
#pragma texture _MaskTex
#pragma vector _MaskCenter
#pragma matrix _MaskRotationMatrix
#pragma vector _MaskSize 1 1

void main() {
    vec2 place = (vec4(world - _MaskCenter.xyz, 0.0) * _MaskRotationMatrix).xy / _MaskSize.xy + 0.5;
    float inside = Between(place.x, 0.0, 1.0) * Between(place.y, 0.0, 1.0);
    drawn = texture(_MainTex, _MainTexUV) * tint * texture(_MaskTex, place).a * inside;
}
